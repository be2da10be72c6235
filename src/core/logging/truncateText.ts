/**
 * Cuts at the limit, then adds dots: 501 characters become 503.
 */
export const truncateText = (text: string, limit = 500) =>
  text.length > limit ? `${text.slice(0, limit)}...` : text;
