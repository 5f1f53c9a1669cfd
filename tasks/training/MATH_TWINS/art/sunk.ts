let count = 0;

/** A place that lies deeper than what is around it: the upper left edge throws its shade into it. */
export function sunk(shape: string, fill: string, shade: string, depth = 4): string {
  const id = `sunk${count++}`;
  return (
    `<path d="${shape}" fill="#fff" opacity=".8" transform="translate(${0.5 * depth} ${0.6 * depth})"/>` +
    `<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})"><path d="${shape}" fill="${shade}"/>` +
    `<path d="${shape}" fill="${fill}" transform="translate(${0.7 * depth} ${depth})"/></g>`
  );
}
