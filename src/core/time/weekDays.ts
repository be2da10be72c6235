// The numbers of the days of the week, and the names that locale tags give them.
export const DAY_NAME_TO_INDEX = { sun: 0, mon: 1, tue: 2, wed: 3, thu: 4, fri: 5, sat: 6 } as const;

export const DAY_INDEX_TO_NAME = ["sun", "mon", "tue", "wed", "thu", "fri", "sat"] as const;
