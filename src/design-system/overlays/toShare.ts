/** One screen may give a height to a dialog and to a sheet, as 90 or as 0.9: both mean the same. */
export const toShare = (height: number): number => (height > 1 ? height / 100 : height);
