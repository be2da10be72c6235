/*
 * Holds, for each control, a small drawing of it, the keys and finger moves that do its main job,
 * and the value it should report in the end. Four tables group the controls by the kind of job,
 * and the list at the end flattens them into rows that carry their job and control name. Each draw
 * wires the given report function to a callback of the control or to a helper component that
 * reports while it renders. The rows are plain data, and nothing is rendered before a test calls
 * draw.
 */
import { parseDate, Time } from "@internationalized/date";
import { type ReactNode, useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { Item } from "react-stately/Item";
import { Badge } from "../badges/Badge.tsx";
import { Button } from "../buttons/Button.tsx";
import { Calendar } from "../calendars/Calendar.tsx";
import { RangeCalendar } from "../calendars/RangeCalendar.tsx";
import { Card } from "../cards/Card.tsx";
import { Checkbox } from "../choices/Checkbox.tsx";
import { RadioGroup } from "../choices/RadioGroup.tsx";
import { Slider } from "../choices/Slider.tsx";
import { ToggleButton } from "../choices/ToggleButton.tsx";
import type { FilterQuery } from "../collection/logic/FilterQuery.ts";
import { DatePickerInput } from "../dates/DatePickerInput.tsx";
import { resolveRelativeRange } from "../dates/DateRangeValue.ts";
import { DurationPicker } from "../dates/DurationPicker.tsx";
import { RelativeDateRangePicker } from "../dates/RelativeDateRangePicker.tsx";
import { ActionItem } from "../display/actions/ActionItem.tsx";
import { TextAreaField } from "../fields/TextAreaField.tsx";
import { TextField } from "../fields/TextField.tsx";
import { TessaroFilter } from "../filter/TessaroFilter.tsx";
import { ExpandableSection } from "../frames/ExpandableSection.tsx";
import { FrameRow } from "../frames/FrameRow.tsx";
import { SplitPanel } from "../frames/SplitPanel.tsx";
import { Link } from "../links/Link.tsx";
import { ListBox } from "../lists/ListBox.tsx";
import { SelectableList } from "../lists/SelectableList.tsx";
import { SortableFieldArray } from "../lists/SortableFieldArray.tsx";
import { NumberField } from "../numbers/NumberField.tsx";
import { StepperNumberField } from "../numbers/StepperNumberField.tsx";
import { Dialog } from "../overlays/Dialog.tsx";
import { Drawer } from "../overlays/Drawer.tsx";
import { PhoneNumberInput } from "../phone/PhoneNumberInput.tsx";
import { PinInput } from "../pin/PinInput.tsx";
import { Fab } from "../popovers/Fab.tsx";
import { MenuButton } from "../popovers/MenuButton.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { WeeklyScheduleInput } from "../schedule/WeeklyScheduleInput.tsx";
import { SearchBox } from "../search/SearchBox.tsx";
import { Select } from "../selects/Select.tsx";
import { TagSelect } from "../selects/TagSelect.tsx";
import { Tabs } from "../tabs/Tabs.tsx";
import { TimeField } from "../times/TimeField.tsx";
import { Toast } from "../toasts/Toast.tsx";
import { WizardModal } from "../wizard/WizardModal.tsx";

/**
 * The tests compare the first argument of the last call only, so a control may report other values
 * on the way there.
 */
type Report = (result?: unknown) => void;

/** What people do with a control most of the time, and how. */
export type MainJob = {
  /**
   * Called anew for each test, so no state is carried from the run by keyboard to the run by
   * touch.
   */
  draw: (report: Report) => ReactNode;
  /** From the first stop of the Tab key on. Several open one thing after the other, as the taps do. */
  keys: string | string[];
  /** What a finger taps, one after the other. */
  taps?: string[];
  /** What is typed after that, on the keyboard of the screen. */
  text?: string;
  /** What a finger draws, and by how many px. */
  drag?: [name: string, x: number, y: number];
  /** What its owner hears in the end. */
  result?: unknown;
};

/**
 * Each entry carries its text both as id and as value, so that one list serves controls that go by
 * either, and "week" is the answer in both cases.
 */
const WEEK = [
  { id: "day", value: "day", label: "Day" },
  { id: "week", value: "week", label: "Week" },
];
/**
 * Fixed neighbouring days keep the results independent of the day of the run: one step to the
 * right of the 12th is the 13th.
 */
const MAY_12 = parseDate("2025-05-12");
const MAY_13 = parseDate("2025-05-13");
/**
 * Turns a selection into an array, so that it can be compared with a plain list such as ["week"].
 */
const keysOf = (report: Report) => (keys: Iterable<unknown> | "all") => report([...keys]);
/**
 * Drops whatever the control hands to its callback and reports a fixed word. The tests expect that
 * word wherever a row names no result.
 */
const pressed = (report: Report) => () => report("pressed");

const PRESS: Record<string, MainJob> = {
  Button: {
    draw: (report) => <Button onPress={pressed(report)}>Book</Button>,
    keys: "{Enter}",
    taps: ["Book"],
  },
  Link: {
    // The bare "#" keeps the click on the page; a real address would take the browser away from
    // the running test.
    draw: (report) => (
      <Link href="#" onClick={pressed(report)}>
        Book
      </Link>
    ),
    keys: "{Enter}",
    taps: ["Book"],
  },
  Card: {
    draw: (report) => <Card header="Book" onPress={pressed(report)} />,
    keys: "{Enter}",
    taps: ["Book"],
  },
  ActionItem: {
    draw: (report) => <ActionItem title="Book" onClick={pressed(report)} />,
    keys: " ",
    taps: ["Book"],
  },
  Badge: {
    // The button to tap has its name from the label: "Cut" gives "Remove Cut".
    draw: (report) => <Badge label="Cut" onRemove={pressed(report)} />,
    keys: "{Enter}",
    taps: ["Remove Cut"],
  },
  ToggleButton: {
    draw: (report) => <ToggleButton aria-label="Online" onChange={pressed(report)} />,
    keys: " ",
    taps: ["Online"],
  },
  MenuButton: {
    // The first Enter opens the menu and the second picks the entry. They are separate steps so
    // that the keyboard test can wait for "Call" to be visible in between.
    draw: (report) => (
      <MenuButton items={[{ id: "call", label: "Call", onClick: pressed(report) }]}>Contact</MenuButton>
    ),
    keys: ["{Enter}", "{Enter}"],
    taps: ["Contact", "Call"],
  },
  Fab: {
    // With a single action one press is enough, so there is only one key and one tap.
    draw: (report) => <Fab actions={[{ id: "book", label: "Book", onClick: pressed(report) }]} />,
    keys: "{Enter}",
    taps: ["Book"],
  },
  StepperNumberField: {
    // Both ways add one to the default: 2 becomes 3.
    draw: (report) => <StepperNumberField label="Stock" defaultValue={2} onChange={report} />,
    keys: "{ArrowUp}",
    taps: ["Increment"],
    result: 3,
  },
  WizardModal: {
    // A single step is also the last one, so Finish is there from the start. `{Shift>}` holds the
    // key down and `{/Shift}` lets it go, which makes the Tab between them go one stop back. Since
    // setOpen does nothing, only onFinishClicked can report.
    draw: (report) => (
      <WizardModal
        isOpen
        setOpen={() => {}}
        header="Branch"
        steps={[{ id: "hours", name: "Hours" }]}
        renderStep={() => null}
        onFinishClicked={pressed(report)}
      />
    ),
    keys: "{Shift>}{Tab}{/Shift}{Enter}",
    taps: ["Finish"],
  },
  PopoverTrigger: {
    // The second step waits until "Refund" is visible, then tabs to it and presses it. In one
    // string, the Tab could come before the popover is open.
    draw: (report) => (
      <PopoverTrigger trigger={<Button>Deposit</Button>}>
        <Button onPress={pressed(report)}>Refund</Button>
      </PopoverTrigger>
    ),
    keys: ["{Enter}", "{Tab}{Enter}"],
    taps: ["Deposit", "Refund"],
  },
  ExpandableSection: {
    // One string will do here: the button follows its heading in the order of the Tab key, and no
    // step waits for it to be visible.
    draw: (report) => (
      <ExpandableSection title="More">
        <Button onPress={pressed(report)}>Refund</Button>
      </ExpandableSection>
    ),
    keys: "{Enter}{Tab}{Enter}",
    taps: ["More", "Refund"],
  },
  Dialog: {
    // Escape and the Close button both end in setOpen. Its argument is dropped, and the dialog
    // stays open because isOpen is fixed.
    draw: (report) => <Dialog isOpen setOpen={pressed(report)} header="Sale" />,
    keys: "{Escape}",
    taps: ["Close"],
  },
  Toast: {
    draw: (report) => <Toast toastId="1" title="Saved" onAction={pressed(report)} />,
    keys: "{Enter}",
    taps: ["Close"],
  },
};

/**
 * Every row here names its result, because the callback reports what was chosen and not merely
 * that something was pressed.
 */
const CHOOSE: Record<string, MainJob> = {
  Checkbox: {
    draw: (report) => <Checkbox onChange={report}>Remind</Checkbox>,
    keys: " ",
    taps: ["Remind"],
    result: true,
  },
  RadioGroup: {
    // One arrow key both moves to the next choice and selects it, so no further key is needed.
    draw: (report) => <RadioGroup items={WEEK} defaultValue="day" onChange={report} />,
    keys: "{ArrowDown}",
    taps: ["Week"],
    result: "week",
  },
  Select: {
    draw: (report) => <Select label="View" items={WEEK} onSelectionChange={report} />,
    keys: ["{Enter}", "{ArrowDown}{Enter}"],
    taps: ["View", "Week"],
    result: "week",
  },
  TagSelect: {
    // Typing "we" leads to Week and Enter takes it. The control reports whole options, not their
    // ids, and selectedItems stays empty here, so the answer is a list of just the second entry of
    // WEEK.
    draw: (report) => <TagSelect label="Views" options={WEEK} selectedItems={[]} onChange={report} />,
    keys: "we{Enter}",
    taps: ["Views", "Week"],
    result: [WEEK[1]],
  },
  Tabs: {
    // The arrow only moves the focus to the next tab; Enter then selects it.
    draw: (report) => <Tabs items={WEEK} selectedItem="day" onItemSelected={report} />,
    keys: "{ArrowRight}{Enter}",
    taps: ["Week"],
    result: "week",
  },
  SelectableList: {
    // The space selects the focused entry. The selection goes through keysOf, since it does not
    // arrive as an array.
    draw: (report) => (
      <SelectableList selectionMode="multiple" items={WEEK} onSelectionChange={keysOf(report)}>
        {({ id, label }) => <Item key={id}>{label}</Item>}
      </SelectableList>
    ),
    keys: "{ArrowDown} ",
    taps: ["Week"],
    result: ["week"],
  },
  ListBox: {
    draw: (report) => (
      <ListBox aria-label="Views" items={WEEK} onAction={report}>
        {({ id, label }) => <Item key={id}>{label}</Item>}
      </ListBox>
    ),
    keys: "{ArrowDown}{Enter}",
    taps: ["Week"],
    result: "week",
  },
  TessaroFilter: {
    // Each of the three steps opens what the next one needs: the properties, then the values of
    // View, then the choice of Week. The keyboard test waits for "View" and "Week" by their places
    // in taps.
    draw: (report) => <Filter report={report} />,
    keys: ["{Enter}", "{Enter}", "{ArrowDown}{Enter}"],
    taps: ["Add filter", "View", "Week"],
    result: "week",
  },
  WeeklyScheduleInput: {
    // Sunday is the day under "0". Only the number of its slots is reported, so the test does not
    // depend on the times that a new slot starts with. A day without an entry reports undefined.
    draw: (report) => (
      <WeeklyScheduleInput value={undefined} onChange={(week) => report(week["0"]?.slots.length)} />
    ),
    keys: "{Tab}{Enter}{Tab}{Enter}",
    taps: ["Sunday", "Add a time"],
    result: 1,
  },
  DurationPicker: {
    // The arrow alone reports the next length, PT1H, which the list shows as "1 hour"; no Enter
    // follows.
    draw: (report) => (
      <DurationPicker label="Length" items={["PT30M", "PT1H"]} value="PT30M" onChange={report} />
    ),
    keys: ["{Enter}", "{Tab}{ArrowDown}"],
    taps: ["Length", "1 hour"],
    result: "PT1H",
  },
  RelativeDateRangePicker: {
    // Only the key of the preset is reported, because the days behind "yesterday" change with the
    // date of the run.
    draw: (report) => (
      <RelativeDateRangePicker
        value={resolveRelativeRange("today", "Asia/Kuala_Lumpur")}
        onChange={(range) => report(range.presetKey)}
      />
    ),
    keys: ["{Enter}", "{Tab}{Tab}{ArrowUp}{Enter}"],
    taps: ["Select date range", "Yesterday"],
    result: "yesterday",
  },
  Calendar: {
    draw: (report) => <Calendar hideHeader value={MAY_12} onChange={report} />,
    keys: "{ArrowRight}{Enter}",
    taps: ["13"],
    result: MAY_13,
  },
  RangeCalendar: {
    // Nothing is selected at first. The focused value only says where the keys start, which is why
    // the range begins on the 12th.
    draw: (report) => <RangeCalendar hideHeader defaultFocusedValue={MAY_12} onChange={report} />,
    keys: "{Enter}{Enter}", // the first one goes on to the next day
    taps: ["12", "13"],
    result: { start: MAY_12, end: MAY_13 },
  },
  DatePickerInput: {
    // The two arrows pass over the parts before the day, where 13 is then typed. Month and year
    // stay those of the default.
    draw: (report) => <DatePickerInput label="Day" defaultValue={MAY_12} onChange={report} />,
    keys: "{ArrowRight}{ArrowRight}13",
    taps: ["Choose a date Day", "13"],
    result: MAY_13,
  },
};

/**
 * By touch, a tap has to put the focus into the field before text is typed. By keyboard, the same
 * characters follow the Tab key directly, so they stand in keys as well.
 */
const TYPE: Record<string, MainJob> = {
  TextField: {
    draw: (report) => <TextField label="Name" onChange={report} />,
    keys: "M",
    taps: ["Name"],
    text: "M",
    result: "M",
  },
  TextAreaField: {
    draw: (report) => <TextAreaField label="Notes" onChange={report} />,
    keys: "T",
    taps: ["Notes"],
    text: "T",
    result: "T",
  },
  NumberField: {
    // The result is the number 80, not the text that was typed.
    draw: (report) => <NumberField label="Price" onChange={report} />,
    keys: "80",
    taps: ["Price"],
    text: "80",
    result: 80,
  },
  SearchBox: {
    // The box reports the search in small letters: "Cut" becomes "cut".
    draw: (report) => <SearchBox aria-label="Find" onChange={report} />,
    keys: "Cut",
    taps: ["Find"],
    text: "Cut",
    result: "cut",
  },
  PinInput: {
    // Shift and Tab go one stop back before typing. No key stands between the digits, since the
    // focus moves to the next box by itself.
    draw: (report) => <PinInput length={2} onChange={report} />,
    keys: "{Shift>}{Tab}{/Shift}12",
    taps: ["Character 1 of 2"],
    text: "12",
    result: "12",
  },
  PhoneNumberInput: {
    // The additional Tab passes over the stop before the number. The leading 0 gives way to the
    // country code: 0123456789 becomes +60123456789.
    draw: (report) => <PhoneNumberInput $isMobile onChange={report} />,
    keys: "{Tab}0123456789",
    taps: ["Phone Number"],
    text: "0123456789",
    result: "+60123456789",
  },
};

/**
 * Each drag has to end at the same value as the keys, since a row has only one result for both
 * ways.
 */
const DRAG: Record<string, MainJob> = {
  Slider: {
    // One arrow key goes a full step, from 50 to 100. The coarse step also lets the drag end on
    // exactly 100, as values in between snap to a step.
    draw: (report) => <Slider label="Width" step={50} defaultValue={50} width={220} onChange={report} />,
    keys: "{ArrowRight}",
    drag: ["Width", 100, 0],
    result: 100,
  },
  SplitPanel: {
    // The fixed width makes the ratio predictable: half of 1000 px is 500, and 16 px more give 516
    // / 1000 = 0.516. The arrow key has to move by the same 16 px.
    draw: (report) => (
      <div style={{ width: 1000, height: 100 }}>
        <SplitPanel leftPanel="" rightPanel="" defaultRatio={0.5} onRatioChange={report} />
      </div>
    ),
    keys: "{ArrowRight}",
    drag: ["Panel width", 16, 0],
    result: 0.516,
  },
  FrameRow: {
    // The panel lies behind its handle, so moving to the right makes it narrower: 400 - 16 = 384.
    draw: (report) => <FrameRow sidePanel="Help" sidePanelWidth={400} onSidePanelResize={report} />,
    keys: "{ArrowRight}",
    drag: ["Panel width", 16, 0],
    result: 384,
  },
  Drawer: {
    // setOpen itself is the report, so closing gives false, be it by Escape or by drawing the
    // heading down.
    draw: (report) => <Drawer isOpen setOpen={report} header="Filters" />,
    keys: "{Escape}",
    drag: ["Filters", 0, 650],
    result: false,
  },
  TimeField: {
    // The tap opens the choice of hours first. Drawing the hour up by 48 px then goes on by one,
    // from 9 to 10, which the keyboard types outright.
    draw: (report) => (
      <TimeField hourCycle={24} aria-label="Opens" defaultValue={new Time(9)} onChange={report} />
    ),
    keys: "10",
    taps: ["Choose a time"],
    drag: ["Hour", 0, -48],
    result: new Time(10),
  },
  SortableFieldArray: {
    // The first space picks the entry up, the arrow moves it below the next one, and the second
    // space drops it there.
    draw: (report) => <Services report={report} />,
    keys: " {ArrowDown} ",
    drag: ["Move entry 1", 0, 90],
    result: "Perm, Cut",
  },
};

/**
 * Keeps the query in state, because the filter shows only the query that it is given; with a fixed
 * one, no choice would last.
 */
function Filter({ report }: { report: Report }) {
  const [query, setQuery] = useState<FilterQuery>({ operation: "and", tokens: [] });
  // Reports on every render, so the last report belongs to the latest query. Before a filter is
  // added there is no token, and undefined is reported.
  report(query.tokens[0]?.value);
  return (
    <TessaroFilter
      variant="bar"
      query={query}
      onChange={setQuery}
      filteringProperties={[{ key: "view", propertyLabel: "View", inputType: "select", operators: ["="] }]}
      filteringOptions={WEEK.map(({ value, label }) => ({ propertyKey: "view", value, label }))}
    />
  );
}

/**
 * Gives the sortable list the form that it reads its entries from, and reports their order as one
 * text.
 */
function Services({ report }: { report: Report }) {
  const form = useForm({ defaultValues: { services: [{ name: "Cut" }, { name: "Perm" }] } });
  // watch renders this component again whenever the entries change. The first report is "Cut,
  // Perm", so the test cannot pass before they have changed places.
  report(
    form
      .watch("services")
      .map(({ name }) => name)
      .join(", "),
  );
  return (
    <FormProvider {...form}>
      <SortableFieldArray
        fieldArrayName="services"
        renderHeader={() => "Service"}
        renderFields={() => null}
        getDefaultValue={() => undefined}
      />
    </FormProvider>
  );
}

/** The main job of every control, for which neither a mouse nor a screen to touch may be needed. */
export const MAIN_JOBS = Object.entries({ press: PRESS, choose: CHOOSE, type: TYPE, drag: DRAG }).flatMap(
  ([job, controls]) => Object.entries(controls).map(([control, how]) => ({ job, control, ...how })),
);
