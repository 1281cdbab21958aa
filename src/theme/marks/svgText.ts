import { type ComponentType, Fragment, isValidElement, type ReactNode } from 'react';

type Drawn = (props: object) => ReactNode;
/** In the browser, each shape of `react-native-svg` has the name of its SVG element. */
type Shape = new (props: object) => { readonly tag: string };
/** A function component, a `memo` around one, or a shape. */
type Part = (ComponentType & (Drawn | Shape)) | { readonly type: Drawn };

/** A drawing as SVG source. */
export function svgText(node: ReactNode): string {
  if (Array.isArray(node)) return node.map(svgText).join('');
  if (!isValidElement<{ children?: ReactNode }>(node)) return '';
  const { type, props } = node;
  if (type === Fragment) return svgText(props.children);
  const part = type as Part;
  if ('type' in part) return svgText(part.type(props));
  if (!part.prototype?.isReactComponent) return svgText((part as Drawn)(props));
  const { tag } = new (part as Shape)(props);
  return `<${tag}${attributes(props)}>${svgText(props.children)}</${tag}>`;
}

const attributes = (props: object) =>
  Object.entries(props)
    .filter(([name, value]) => name !== 'children' && value !== undefined)
    .map(([name, value]) => ` ${hyphened(name)}='${escaped(String(value))}'`)
    .join('');

const escaped = (value: string) => value.replaceAll(/[&<']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** SVG attributes whose names have no hyphens. */
const CAMEL_CASE = /^(preserveAspectRatio|gradientUnits)$/;

const hyphened = (name: string) =>
  CAMEL_CASE.test(name) ? name : name.replaceAll(/[A-Z]/g, (big) => `-${big.toLowerCase()}`);
