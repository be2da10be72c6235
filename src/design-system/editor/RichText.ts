/** A formatted text as HTML. One without letters, pictures and videos counts as empty (`isHtmlEmpty`). */
export type RichText = string;
