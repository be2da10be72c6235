/** How often a blocker or an expense repeats, as the library for such rules has read it. */
interface Repetition {
  freq: number;
  dtstart: Date;
  interval: number;
  byhour: number[];
  byminute: number[];
  bysecond: number[];
  byweekday: number[] | null;
  /** Weekdays with their place in the month, such as the second Tuesday. */
  bynweekday: number[][] | null;
  bymonthday: number[];
  /** From the end of the month. */
  bynmonthday: number[];
  bymonth: number[] | null;
  bysetpos: number[] | null;
  byyearday: number[] | null;
  byweekno: number[] | null;
  byeaster: number | null;
}

/** Whether the dashboard writes such rules. The days of any other might be looked for without an end. */
export function canRepeatBy(repetition: Repetition): boolean {
  const { dtstart, interval, byhour, byminute, bysecond } = repetition;
  const { bysetpos, byyearday, byweekno, byeaster } = repetition;
  const isOnceADay = byhour.length * byminute.length * bysecond.length === 1;
  const others = [bysetpos, byyearday, byweekno, byeaster].flatMap((part) => part ?? []);
  return (
    dtstart.getUTCFullYear() >= 2000 &&
    interval >= 1 &&
    isOnceADay &&
    others.length === 0 &&
    hasFittingDays(repetition)
  );
}

/** The library's numbers for `freq`. */
const [YEARLY, MONTHLY, WEEKLY, DAILY] = [0, 1, 2, 3];

function hasFittingDays({ freq, interval, bymonthday, bynmonthday, ...others }: Repetition): boolean {
  const [months, weekdays, positions] = [
    others.bymonth ?? [],
    others.byweekday ?? [],
    others.bynweekday ?? [],
  ];
  const days = [...bymonthday, ...bynmonthday].map(Math.abs);
  const isByWeekday = months.length + days.length + positions.length === 0;
  switch (freq) {
    case DAILY:
      return isByWeekday && (weekdays.length === 0 || interval === 1);
    case WEEKLY:
      return isByWeekday;
    case MONTHLY:
      if (months.length + weekdays.length > 0) return false;
      if (positions.length === 0) return days.some((day) => day <= 31);
      return days.length === 0 && positions.length === 1 && positions.every(([, n = 0]) => n >= -1 && n <= 5);
    case YEARLY:
      // There is no 30 February.
      return (
        weekdays.length + positions.length === 0 &&
        months.some((month) => days.some((day) => day <= (LONGEST_MONTHS[month - 1] ?? 0)))
      );
    default:
      return false;
  }
}

const LONGEST_MONTHS = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
