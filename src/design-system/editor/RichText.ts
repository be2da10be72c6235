/** A formatted text as HTML. One that holds nothing but tags and white space counts as empty (`isHtmlEmpty`). */
export type RichText = string;
