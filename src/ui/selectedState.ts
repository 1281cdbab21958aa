import { Platform } from 'react-native';

type SelectedState = { readonly 'aria-selected'?: boolean };

/**
 * Tells assistive technology that a button is the current choice. Browsers support only `pressed` for buttons,
 * and the phone only `selected`.
 *
 *     <Touchable role="button" {...selectedState(day === start)} />
 */
export function selectedState(selected: boolean): SelectedState {
  return Platform.OS === 'web'
    ? ({ 'aria-pressed': selected } as SelectedState)
    : { 'aria-selected': selected };
}
