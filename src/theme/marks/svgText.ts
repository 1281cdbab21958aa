import { type ComponentType, Fragment, isValidElement, type ReactNode } from 'react';

type Attributes = Readonly<Record<string, unknown>>;

/** An element of a drawing, and all in it, as they are written in a file. */
export function svgText(tag: string, attributes: Attributes, children: ReactNode): string {
  const written = Object.entries(attributes)
    .filter(([name, value]) => value !== undefined && name !== 'children')
    .map(([name, value]) => ` ${hyphened(name)}='${escaped(String(value))}'`);
  return `<${tag}${written.join('')}>${textOf(children)}</${tag}>`;
}

function textOf(node: ReactNode): string {
  if (Array.isArray(node)) return node.map(textOf).join('');
  if (!isValidElement<{ children?: ReactNode }>(node)) return '';
  const { type, props } = node;
  if (type === Fragment) return textOf(props.children);
  const part = type as Part;
  if ('type' in part) return textOf(part.type(props));
  if (!part.prototype?.isReactComponent) return textOf((part as Drawn)(props));
  // In the browser, each shape of `react-native-svg` knows what it is called.
  return svgText(new (part as Shape)(props).tag, props, props.children);
}

type Drawn = (props: object) => ReactNode;
type Shape = new (props: object) => { readonly tag: string };
/** What is made of shapes, the same behind a `memo`, and a shape. */
type Part = (ComponentType & (Drawn | Shape)) | { readonly type: Drawn };

const escaped = (value: string) => value.replaceAll(/[&<']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** These aren't written with hyphens. */
const AS_THEY_ARE = /^(viewBox|preserveAspectRatio|gradientUnits)$/;

const hyphened = (name: string) =>
  AS_THEY_ARE.test(name) ? name : name.replaceAll(/[A-Z]/g, (big) => `-${big.toLowerCase()}`);
