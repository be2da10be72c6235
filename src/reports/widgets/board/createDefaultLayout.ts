import type { GetDefaultLayout } from "../frame/useWidgetLayout.ts";

type Span = readonly [columns: number, rows: number];

/** By widget, in the board's order. The third number is the column, of eight, at which the widget starts. */
export type DefaultLayout = Readonly<
  Record<
    string,
    { small: Span; medium: Span; large: readonly [columns: number, rows: number, start: number] }
  >
>;

export const createDefaultLayout =
  (widgets: DefaultLayout): GetDefaultLayout =>
  ({ screenSize }) =>
    Object.entries(widgets).map(([id, spans]) => {
      const [columnSpan, rowSpan, start] = spans[screenSize];
      return { id, columnSpan, rowSpan, ...(start !== undefined && { columnOffset: { 8: start } }) };
    });
