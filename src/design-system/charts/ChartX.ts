/** A place on the x axis: a name, a day, an instant. */
export type ChartX = string | number;
