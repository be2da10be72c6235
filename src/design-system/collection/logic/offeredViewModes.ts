import { VIEW_MODE } from "./VIEW_MODE.ts";

interface PageForms {
  cardConfig?: unknown;
  listConfig?: unknown;
  cardViewEnabled?: boolean;
}

/** Every page has a table, and the other forms only where it says how a record looks in them. */
export const listOfferedViewModes = ({ cardConfig, listConfig, cardViewEnabled = true }: PageForms) =>
  Object.values(VIEW_MODE).filter(
    (mode) =>
      mode === VIEW_MODE.TABLE ||
      (mode === VIEW_MODE.CARD ? cardConfig && cardViewEnabled : listConfig !== undefined),
  );

/** A person may have chosen a form elsewhere, or on a smaller screen, that the page does not have here. */
export const pickViewMode = (chosen: VIEW_MODE, offered: readonly VIEW_MODE[]): VIEW_MODE =>
  offered.includes(chosen) ? chosen : VIEW_MODE.TABLE;
