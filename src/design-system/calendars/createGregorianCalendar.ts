import { GregorianCalendar } from "@internationalized/date";

/** Business is done by this calendar, whichever one a language would choose. */
export const createGregorianCalendar = () => new GregorianCalendar();
