/*
 * Shows radio groups as a plain list, as cards in three orientations and as cards with content of
 * their own. The examples draw their options from useItems, whose labels come from useSay.
 */
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { Text } from "../typography/Text.tsx";
import { RadioGroup } from "./RadioGroup.tsx";

/**
 * Calls a hook itself, so it must be called at the top level of a component, not in a loop or a
 * callback.
 */
function useItems() {
  const say = useSay();
  return [
    { value: "all", label: say("Everybody", "所有人", "Semua orang") },
    { value: "members", label: say("Members", "会员", "Ahli") },
    { value: "none", label: say("Nobody", "没有人", "Tiada sesiapa") },
  ];
}

export function List() {
  const say = useSay();
  // isInvalid is fixed here, so that the error message shows below the description.
  return (
    <RadioGroup
      items={useItems()}
      defaultValue="members"
      label={say("Who can book online?", "谁可以在线预约？", "Siapa boleh menempah dalam talian?")}
      description={say("You can change this later.", "之后可以更改。", "Anda boleh mengubahnya kemudian.")}
      isInvalid
      errorMessage={say("Choose one.", "请选择一项。", "Pilih satu.")}
    />
  );
}

export function Cards() {
  const say = useSay();
  // Fetched once, outside the map below, and shared by the three groups. They are uncontrolled, so
  // each still keeps its own selection.
  const items = useItems();
  // An undefined cardWidth falls back to the full width of CardRadioGroup. "none" is disabled in a
  // copy of the item, which leaves the shared one unchanged.
  return (
    <Stack>
      {(["vertical", "horizontal", "horizontal-with-scroll"] as const).map((orientation) => (
        <RadioGroup
          key={orientation}
          variant="card"
          orientation={orientation}
          cardWidth={orientation === "horizontal-with-scroll" ? "240px" : undefined}
          hideRadio={orientation === "horizontal"}
          items={items.map((item) => ({ ...item, isDisabled: item.value === "none" }))}
          defaultValue="all"
          label={say("Who gets the discount?", "谁可享折扣？", "Siapa mendapat diskaun?")}
        />
      ))}
    </Stack>
  );
}

export function CardsWithMore() {
  const say = useSay();
  // Takes "all" and "members" and leaves "none" out; the default value "members" is therefore
  // among the cards.
  const [first, second] = useItems();
  // The elements are typed as possibly undefined under strict index checks, and flatMap drops such
  // a one by returning an empty list. The render node replaces the plain text of the card, so it
  // repeats the label itself.
  return (
    <RadioGroup
      variant="card"
      defaultValue="members"
      items={[first, second].flatMap((item) =>
        item
          ? {
              ...item,
              render: (
                <Stack $size="S_50">
                  <Text $preset="h5">{item.label}</Text>
                  <Text $preset="subtitle">
                    {say(
                      "Counted from the next sale on",
                      "从下一笔销售起计算",
                      "Dikira mulai jualan seterusnya",
                    )}
                  </Text>
                </Stack>
              ),
            }
          : [],
      )}
    />
  );
}
