import { SCREEN_SIZE } from "../../../core/device/screenSize.ts";
import { CARD_GRID_SIZE } from "../logic/CARD_GRID_SIZE.ts";
import type { CardGridLayout, CardGridLayouts } from "../table/CollectionForm.ts";

/** How cards stand unless a page wants it otherwise. */
export const CARD_GRID_LAYOUTS: Record<CARD_GRID_SIZE, CardGridLayout> = {
  [CARD_GRID_SIZE.COMPACT]: {
    columns: { large: 5, medium: 3, small: 1 },
    gap: 12,
    padding: 24,
    contentHeight: 140,
  },
  [CARD_GRID_SIZE.DEFAULT]: {
    columns: { large: 3, medium: 2, small: 1 },
    gap: 16,
    padding: 24,
    contentHeight: 200,
  },
  [CARD_GRID_SIZE.COMFORTABLE]: {
    columns: { large: 2, medium: 1, small: 1 },
    gap: 20,
    padding: 24,
    contentHeight: 280,
  },
};

/** In px. With the toolbar's own, as much as between two cards. */
const PHONE_PADDING = 8;

/** The page's own layout, filled up with the kit's. */
export function getCardGridLayout(
  density: CARD_GRID_SIZE,
  screenSize: SCREEN_SIZE,
  wanted: CardGridLayouts = {},
) {
  const layout = { ...CARD_GRID_LAYOUTS[density], ...wanted[density] };
  const columns = { ...CARD_GRID_LAYOUTS[density].columns, ...layout.columns };
  const padding = screenSize === SCREEN_SIZE.small ? PHONE_PADDING : layout.padding;
  return { ...layout, padding, columns: columns[screenSize] };
}
