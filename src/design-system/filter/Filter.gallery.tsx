/*
 * Two gallery samples of the filter of a customer list, one for each variant. Both draw the same
 * CustomerFilter, which owns the query and offers properties of different input types. The bar
 * adds sorting, whose state lives in the sample itself.
 */
import { useState } from "react";
import type { FilterQuery } from "../collection/logic/FilterQuery.ts";
import { useSay } from "../gallery/useSay.ts";
import type { TessaroFilterProps } from "./FilterContext.ts";
import { TessaroFilter } from "./TessaroFilter.tsx";

export function Bar() {
  const say = useSay();
  // The filter only reports presses on the sorting chip, so the sample has to keep the direction
  // and whether there is a sorting.
  const [isDescending, setDescending] = useState(true);
  const [isSorted, setSorted] = useState(true);
  return (
    <CustomerFilter
      variant="bar"
      sortingProps={{
        id: isSorted ? "name" : undefined,
        desc: isDescending,
        i18nLabel: say("Name", "姓名", "Nama"),
        onDirectionToggled: () => setDescending(!isDescending),
        // Sets the id to undefined at the next draw, which makes the sorting chip disappear.
        // Nothing in the sample brings it back.
        onSortingRemoved: () => setSorted(false),
      }}
    />
  );
}

export function Card() {
  return <CustomerFilter variant="card" />;
}

/**
 * The props are spread last, so a sample can replace whatever is set here.
 */
function CustomerFilter(props: Partial<TessaroFilterProps>) {
  const say = useSay();
  // Starts with four of the seven properties filtered, which leaves branch, createdAt and visits
  // to be added. The range of lastVisit is JSON text with both ends in seconds: 1714492800 is the
  // start of 1 May 2024 at UTC+8, and 1717171199 is the last second of 31 May there. A birthday of
  // "03" is one of the values in MONTHS.
  const [query, setQuery] = useState<FilterQuery>({
    operation: "and",
    tokens: [
      { propertyKey: "tier", operator: "=", value: "gold" },
      { propertyKey: "birthday", operator: ">=", value: "03" },
      { propertyKey: "lastVisit", operator: "=", value: '{"start":1714492800,"end":1717171199}' },
      { propertyKey: "name", operator: ":", value: "Mei Ling" },
    ],
  });
  // Twelve branches together with the next list, against three tiers, so the samples show both a
  // long and a short list of options. Names serve as value and label alike, untranslated.
  const branches = ["Bangsar", "Mont Kiara", "Damansara", "Subang Jaya", "Cheras", "Puchong"];
  const more = ["Shah Alam", "Klang", "Ampang", "Kajang", "Sri Petaling", "Setapak"];
  return (
    <TessaroFilter
      query={query}
      onChange={setQuery}
      filteringProperties={[
        {
          key: "tier",
          propertyLabel: say("Membership", "会员等级", "Keahlian"),
          inputType: "select",
          operators: ["=", "!="],
        },
        {
          key: "branch",
          propertyLabel: say("Branch", "分店", "Cawangan"),
          inputType: "select",
          operators: ["="],
        },
        {
          key: "birthday",
          propertyLabel: say("Birthday month", "生日月份", "Bulan hari lahir"),
          inputType: "date-months",
          operators: ["=", ">=", "<"],
        },
        {
          key: "lastVisit",
          propertyLabel: say("Last visit", "上次到访", "Lawatan terakhir"),
          inputType: "date-range",
          operators: ["="],
        },
        {
          key: "createdAt",
          propertyLabel: say("Customer since", "成为顾客", "Pelanggan sejak"),
          inputType: "date",
          operators: ["=", "<", "<=", ">", ">="],
        },
        { key: "name", propertyLabel: say("Name", "姓名", "Nama"), operators: [":", "!:"] },
        {
          key: "visits",
          propertyLabel: say("Visits", "到访次数", "Lawatan"),
          inputType: "number",
          operators: [">", "<"],
        },
      ]}
      filteringOptions={[
        { propertyKey: "tier", value: "bronze", label: say("Bronze", "铜卡", "Gangsa") },
        { propertyKey: "tier", value: "silver", label: say("Silver", "银卡", "Perak") },
        { propertyKey: "tier", value: "gold", label: say("Gold", "金卡", "Emas") },
        ...[...branches, ...more].map((label) => ({ propertyKey: "branch", value: label, label })),
      ]}
      {...props}
    />
  );
}
