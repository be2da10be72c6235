/*
 * Shows the tag select filled, empty with an error and disabled, and the colour select. The chosen
 * branches are held as a list of keys, while the select hands back whole options, so the keys are
 * taken out on the way into the state.
 */
import { useState } from "react";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { ColorSelect } from "./ColorSelect.tsx";
import { TagSelect } from "./TagSelect.tsx";

export function Tags() {
  const say = useSay();
  const label = say("Available in branches", "可用分店", "Tersedia di cawangan");
  const branches = useBranches();
  const [chosen, setChosen] = useState(["bangsar", "ipoh"]);
  const choice = {
    options: branches,
    selectedItems: chosen,
    // Two picks give two options, and only their `value` texts are stored.
    onChange: (options: typeof branches) => setChosen(options.map(({ value }) => value)),
    allValue: "all",
    placeholder: say("Choose branches", "选择分店", "Pilih cawangan"),
  };
  // The second select overrides the shared choice with an empty list, so it stays empty and keeps
  // its error whatever is picked.
  return (
    <Stack style={{ maxWidth: 400 }}>
      <TagSelect
        {...choice}
        label={label}
        optional
        description={say(
          "Without a branch it is offered in all of them.",
          "未选择分店时，所有分店均提供。",
          "Tanpa cawangan, ia ditawarkan di semua cawangan.",
        )}
      />
      <TagSelect
        {...choice}
        selectedItems={[]}
        label={label}
        errorMessage={say("Choose a branch.", "请选择分店。", "Sila pilih cawangan.")}
      />
      <TagSelect {...choice} label={label} disabled />
    </Stack>
  );
}

export function Colors() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 400 }}>
      <ColorSelect label={say("Display colour", "显示颜色", "Warna paparan")} defaultSelectedKey="#98FB98" />
    </Stack>
  );
}

/**
 * "all" is the key that `allValue` names above. `as const` keeps the colours as literals instead
 * of plain strings.
 */
function useBranches() {
  const say = useSay();
  return [
    { value: "all", label: say("All branches", "所有分店", "Semua cawangan"), color: "brand" as const },
    { value: "bangsar", label: "Bangsar" },
    { value: "ipoh", label: "Ipoh", color: "success" as const },
    { value: "johor", label: "Johor Bahru" },
    { value: "penang", label: "George Town" },
    { value: "melaka", label: "Melaka" },
  ];
}
