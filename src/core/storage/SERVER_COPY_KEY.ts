/** Local storage keeps the copy of the server data here; every key of that copy begins with this text. */
export const SERVER_COPY_KEY = "orvella-server-data";
