const STEPS: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 };

/** Lets keyboards and screen readers paint. Tab finds the drawing once, arrow keys lead from shape to shape. */
export function offerShapes(
  board: HTMLElement,
  shapes: readonly SVGElement[],
  paint: (shape: EventTarget | null) => void,
): void {
  shapes.forEach((shape, i) => {
    shape.setAttribute('role', 'button');
    shape.tabIndex = i === 0 ? 0 : -1;
  });
  // On the drawing itself, this listener would let it take the focus, too.
  board.addEventListener('focusin', ({ target }) => {
    for (const shape of shapes) shape.tabIndex = shape === target ? 0 : -1;
  });
  board.addEventListener('keydown', (event) => {
    const step = STEPS[event.key];
    const isPress = event.key === 'Enter' || event.key === ' ';
    if (!step && !isPress) return;
    event.preventDefault();
    if (isPress) paint(event.target);
    else {
      const next = shapes.indexOf(event.target as SVGElement) + step;
      shapes.at(next % shapes.length)?.focus({ preventScroll: true });
    }
  });
  board.addEventListener('click', ({ detail, target }) => {
    // Screen readers click without a pointer; what pointers do is a matter of moving and zooming, too.
    if (detail === 0) paint(target);
  });
}
