// The one place that joins the care for photos with the platform it runs on.
import { files } from '@/platform/files';
import { findStored } from './persistence';
import { createPhotoSweep } from './photos/createPhotoSweep';

export const { sweepPhotos } = createPhotoSweep({ files, findStored });
