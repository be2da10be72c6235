/*
 * Shows the selects in their looks and states, with texts in three languages from `useSay`. The
 * first two galleries draw their options from one hook at the end, so their examples differ mostly
 * in their props. Where a choice is meant to change, React state holds it: it goes in as
 * `selectedKey` and comes back through `onSelectionChange`. The other examples pass a fixed key or
 * none.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { CompactSelect } from "./CompactSelect.tsx";
import { Select } from "./Select.tsx";

export function Looks() {
  const say = useSay();
  const items = useServices();
  const [service, setService] = useState<string>("cut");
  const label = say("Service", "服务", "Servis");
  // Spread into all the selects below, so a pick in one of them changes what the others show.
  const choice = { items, selectedKey: service, onSelectionChange: setService };
  return (
    <Stack style={{ maxWidth: 400 }}>
      <Select {...choice} label={label} />
      <Select
        {...choice}
        label={label}
        labelEmoji="💇"
        optional
        hasDescription
        description={say(
          "Shown on the booking page.",
          "将显示在预约页面。",
          "Dipaparkan di halaman tempahan.",
        )}
      />
      <Select {...choice} variant="small" aria-label={label} fixedWidth={180} />
      <Stack $direction="horizontal" $size="S_0" style={{ height: 44 }}>
        <Select {...choice} variant="cell" aria-label={label} />
        <Select {...choice} variant="cell" aria-label={label} isInvalid />
      </Stack>
    </Stack>
  );
}

export function States() {
  const say = useSay();
  const items = useServices();
  const label = say("Service", "服务", "Servis");
  const placeholder = say("Choose a service", "选择服务", "Pilih servis");
  // The last select holds its key at null, so a pick never stays chosen and the button works as a
  // menu for adding.
  return (
    <Stack style={{ maxWidth: 400 }}>
      <Select items={items} label={label} placeholder={placeholder} />
      <Select
        items={items}
        label={label}
        placeholder={placeholder}
        errorMessage={say("Choose a service.", "请选择服务。", "Sila pilih servis.")}
      />
      <Select items={items} label={label} selectedKey="cut" isDisabled />
      <Select items={[]} label={label} placeholder={placeholder} />
      <Select
        items={items}
        aria-label={say("Add a service", "添加服务", "Tambah servis")}
        popoverWidth={240}
        selectedKey={null}
        trigger={(props) => (
          <Button {...props} $size="small" iconName="plus" style={{ alignSelf: "start" }} />
        )}
      />
    </Stack>
  );
}

export function InHeadings() {
  const say = useSay();
  const [month, setMonth] = useState(5);
  const [year, setYear] = useState(2025);
  const { i18n } = useTranslation();
  // `format` is a getter that returns a bound function, so it can be used apart from its
  // formatter.
  const { format } = new Intl.DateTimeFormat(i18n.language, { month: "long" });
  // Keys count from 1 while `Date` counts months from 0: the chosen 5 is May, made from index 4.
  const months = Array.from({ length: 12 }, (_, index) => ({
    value: index + 1,
    label: format(new Date(2025, index)),
  }));
  // Runs from 1990 to 2049, since the last index is 59.
  const years = Array.from({ length: 60 }, (_, index) => ({ value: 1990 + index }));
  return (
    <Stack $direction="horizontal" $size="S_0">
      <CompactSelect
        aria-label={say("Month", "月份", "Bulan")}
        items={months}
        selectedKey={month}
        onSelectionChange={setMonth}
      />
      <CompactSelect
        aria-label={say("Year", "年份", "Tahun")}
        items={years}
        selectedKey={year}
        onSelectionChange={setYear}
      />
    </Stack>
  );
}

export function LongLists() {
  const say = useSay();
  const [customer, setCustomer] = useState(4000);
  const name = say("Customer", "顾客", "Pelanggan");
  // The initialiser runs once, so later renders keep the same array of 5,000 items. Key 4000 sits
  // at index 3999, far down the list that has to open there.
  const [items] = useState(() =>
    Array.from({ length: 5000 }, (_, index) => ({ value: index + 1, label: `${name} ${index + 1}` })),
  );
  return (
    <Stack style={{ maxWidth: 400 }}>
      <Select searchable items={items} label={name} selectedKey={customer} onSelectionChange={setCustomer} />
    </Stack>
  );
}

/**
 * Covers an option with an icon, with an emoji, with neither, and one that is disabled. `as const`
 * keeps the icon names as literals, which `IconName` needs.
 */
function useServices() {
  const say = useSay();
  return [
    {
      value: "cut",
      iconName: "service",
      label: say("Cut and blow-dry", "剪发与吹发", "Gunting dan keringkan"),
      description: say("45 minutes, RM 80", "45 分钟，RM 80", "45 minit, RM 80"),
    },
    {
      value: "colour",
      iconName: "color",
      label: say("Full colour", "全头染发", "Warna penuh"),
      description: say("2 hours, RM 250", "2 小时，RM 250", "2 jam, RM 250"),
    },
    {
      value: "facial",
      emoji: "🧖",
      label: say("Deep cleansing facial", "深层清洁面部护理", "Rawatan muka pembersihan mendalam"),
      description: say("1 hour, RM 150", "1 小时，RM 150", "1 jam, RM 150"),
    },
    {
      value: "perm",
      label: say("Perm", "烫发", "Keriting"),
      description: say("Not in this branch", "本分店不提供", "Tiada di cawangan ini"),
      isDisabled: true,
    },
  ] as const;
}
