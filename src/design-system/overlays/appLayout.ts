/** The id of the layout element into which everything that floats above a page is drawn. */
export const APP_LAYOUT_ID = "app-layout";

/** The document's body stands in for a page without a layout element. */
export const findAppLayout = () => document.getElementById(APP_LAYOUT_ID) ?? document.body;
