/**
 * Puts `Date` that many ms ahead of the machine's clock, with which it runs on. Needs nothing from outside itself,
 * so that it can be handed to a page as a script.
 */
export function shiftClock(shift: number): void {
  // It may have been shifted before, for another file of tests.
  const MachineDate: DateConstructor = Reflect.get(Date, "ofMachine") ?? Date;
  const now = () => MachineDate.now() + Math.round(shift);
  const ShiftedDate = new Proxy(MachineDate, {
    construct: (target, values, kind) =>
      Reflect.construct(target, values.length > 0 ? values : [now()], kind),
    apply: () => new MachineDate(now()).toString(),
    get: (target, name) =>
      name === "now" ? now : name === "ofMachine" ? MachineDate : Reflect.get(target, name),
  });
  // A test that has faked the time puts the machine's Date back afterwards, and means this one.
  let current = ShiftedDate;
  Object.defineProperty(globalThis, "Date", {
    configurable: true,
    get: () => current,
    set(next: DateConstructor) {
      current = next === MachineDate ? ShiftedDate : next;
    },
  });
}

/** In Unix ms, wherever `Date` stands. */
export const readMachineTime = () => performance.timeOrigin + performance.now();

/** How many ms `Date` is ahead of the machine's clock here. */
export const readClockShift = () => Date.now() - readMachineTime();
