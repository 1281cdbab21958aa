import { Platform } from 'react-native';

type SelectedState = { readonly 'aria-selected'?: boolean };

/**
 * Tells assistive technology that a button stands for the current choice. Browsers know only pressed
 * buttons, the phone only selected ones.
 *
 *     <Touchable role="button" {...selectedState(day === start)} />
 */
export function selectedState(selected: boolean): SelectedState {
  return Platform.OS === 'web'
    ? ({ 'aria-pressed': selected } as SelectedState)
    : { 'aria-selected': selected };
}
