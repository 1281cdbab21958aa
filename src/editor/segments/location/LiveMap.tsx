import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import MapView from 'react-native-maps';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { mapPictures } from '@/platform/mapPictures';
import { MapPin } from './MapPin';
import type { MapPreviewProps } from './mapPreviewProps';

/** How much of the surroundings is shown, in degrees. */
const SPAN = 0.008;
/** How long to wait for names and houses, which are drawn later than a map reports that it is loaded. */
const LOADED_MS: Millis = 2500;

/**
 * Renders a map once, and from then on a cached picture of it, which needs neither map nor network.
 */
export default function LiveMap({ latitude, longitude, dark }: MapPreviewProps) {
  const [width, setWidth] = useState(0);
  const look = dark ? 'dark' : 'light';
  const name = `${latitude.toFixed(5)}_${longitude.toFixed(5)}_${look}_${width}.png`;
  return (
    <View
      style={StyleSheet.absoluteFill}
      onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width))}
    >
      {width > 0 && (
        <KeptMap key={name} name={name} latitude={latitude} longitude={longitude} dark={dark} />
      )}
    </View>
  );
}

function KeptMap({ name, latitude, longitude, dark }: MapPreviewProps & { name: string }) {
  const [picture, setPicture] = useState(() => findPicture(name));
  const map = useRef<MapView>(null);
  const pending = useRef(() => {});
  useEffect(() => () => pending.current(), []);

  const takePicture = async () => {
    try {
      const taken = await map.current?.takeSnapshot({ format: 'png', result: 'file' });
      if (taken) await mapPictures.keep(name, taken);
      setPicture(findPicture(name));
    } catch {
      // The map stays. The picture is tried again when the map is next shown.
    }
  };
  // Don't listen to `onMapReady`: it comes without a network, too, when the map is still empty.
  const takeLater = () => {
    pending.current();
    pending.current = after(LOADED_MS, () => void takePicture());
  };

  return (
    <>
      {picture ? (
        <Image source={{ uri: picture }} style={StyleSheet.absoluteFill} />
      ) : (
        <MapView
          ref={map}
          liteMode
          scrollEnabled={false}
          zoomEnabled={false}
          rotateEnabled={false}
          pitchEnabled={false}
          toolbarEnabled={false}
          customMapStyle={dark ? NIGHT : undefined}
          initialRegion={{ latitude, longitude, latitudeDelta: SPAN, longitudeDelta: SPAN }}
          style={StyleSheet.absoluteFill}
          onMapLoaded={takeLater}
        />
      )}
      <MapPin />
    </>
  );
}

function findPicture(name: string): string | null {
  try {
    return mapPictures.find(name);
  } catch {
    return null;
  }
}

const paint = (color: string, featureType?: string, elementType = 'geometry') => ({
  ...(featureType && { featureType }),
  elementType,
  stylers: [{ color }],
});

/** A still map has no dark colours of its own. */
const NIGHT = [
  paint('#1F2733'),
  paint('#9AA5B4', undefined, 'labels.text.fill'),
  paint('#1F2733', undefined, 'labels.text.stroke'),
  paint('#344052', 'road'),
  paint('#10161F', 'water'),
  paint('#1E3029', 'poi.park'),
];
