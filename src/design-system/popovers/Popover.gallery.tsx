/*
 * Shows the popovers of the kit with sample texts in three languages: cards, a panel that adapts
 * to the screen, menus, copy buttons and floating buttons. Each exported component is an example
 * of its own and shares no state with the others. The menu items and floating actions have no
 * `onClick`, so choosing one does no work.
 */
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../buttons/Button.tsx";
import { IconButton } from "../buttons/IconButton.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { TextField } from "../fields/TextField.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { DrawerMobileContent } from "../overlays/DrawerMobileContent.tsx";
import { Text } from "../typography/Text.tsx";
import { CopyButton } from "./CopyButton.tsx";
import { Fab } from "./Fab.tsx";
import { MenuButton } from "./MenuButton.tsx";
import type { MenuItem } from "./MenuItem.ts";
import { PopoverCard } from "./PopoverCard.tsx";
import { PopoverTrigger } from "./PopoverTrigger.tsx";
import { ResponsivePopover } from "./ResponsivePopover.tsx";

/**
 * Opens the same card from three buttons, one for each placement. The placements differ, so they
 * can serve as keys too.
 */
export function Popovers() {
  const say = useSay();
  return (
    <Stack $direction="horizontal" $size="S_150">
      {(["bottom start", "top", "right"] as const).map((placement) => (
        <PopoverTrigger
          key={placement}
          placement={placement}
          trigger={<Button $size="small">{say("Deposit", "订金", "Deposit")}</Button>}
        >
          <PopoverCard maxWidth={260}>
            <Text $preset="h5">{say("Why a deposit?", "为什么收订金？", "Mengapa deposit?")}</Text>
            <Text>
              {say(
                "RM 50 keeps the chair free. It comes off the bill.",
                "支付 RM 50 即可保留座位，结账时抵扣。",
                "RM 50 menempah kerusi anda. Ia ditolak daripada bil.",
              )}
            </Text>
          </PopoverCard>
        </PopoverTrigger>
      ))}
    </Stack>
  );
}

/**
 * The screen is judged here and handed over as `isMobile`; the content is written once for both
 * forms.
 */
export function ForThisScreen() {
  const say = useSay();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <ResponsivePopover
      isMobile={isSmallScreen}
      placement="bottom start"
      drawerHeight={0.5}
      trigger={
        <Button $size="small" iconName="filter">
          {say("Filters", "筛选", "Penapis")}
        </Button>
      }
    >
      <DrawerMobileContent>
        <TextField label={say("Branch", "分店", "Cawangan")} value="Bangsar" />
      </DrawerMobileContent>
    </ResponsivePopover>
  );
}

export function Menus() {
  const say = useSay();
  // One list serves all three menus below. It covers the states an item can be in: plain,
  // disabled, loading, which `MenuList` also disables, and one in the danger colour. Items without
  // a `color` are neutral.
  const items: MenuItem[] = [
    { id: "edit", iconName: "edit", label: say("Edit", "编辑", "Sunting") },
    { id: "contact", iconName: "phone", label: say("Call the customer", "致电顾客", "Hubungi pelanggan") },
    { id: "receipt", iconName: "receipt", label: say("Receipt", "收据", "Resit"), disabled: true },
    { id: "export", iconName: "download", label: say("Download", "下载", "Muat turun"), loading: true },
    {
      id: "delete",
      iconName: "delete",
      color: "danger",
      label: say("Cancel appointment", "取消预约", "Batalkan janji temu"),
    },
  ];
  // Names the icon button and is the text of the busy one. It has to be a string there:
  // `MenuButton` shows a loader in its place and can keep only a string as the `aria-label`.
  const more = say("More", "更多", "Lagi");
  // The first and third menus let `MenuButton` draw the button from its props and children, while
  // the second brings its own trigger. `$size` reaches the list as well, so the third menu has
  // small items and the others medium ones. The second is at least 200 px wide, or as wide as its
  // trigger if that is wider.
  return (
    <Stack $direction="horizontal" $size="S_150" style={{ alignItems: "center", flexWrap: "wrap" }}>
      <MenuButton placement="bottom start" items={items} iconName="chevronDown">
        {say("Appointment", "预约", "Janji temu")}
      </MenuButton>
      <MenuButton
        placement="bottom left"
        minWidth={200}
        items={items}
        trigger={<IconButton iconName="moreHorizontal" buttonName={more} />}
      />
      <MenuButton placement="bottom" items={items} $size="small" $isLoading>
        {more}
      </MenuButton>
    </Stack>
  );
}

/**
 * Goes through the forms of the button: an icon alone, which gets a translated name, a label with
 * the icon on its right, a label with a second icon, and a trigger of its own. The third copies
 * the number with its country code, though it shows the local form.
 */
export function Copying() {
  const say = useSay();
  return (
    <Stack $direction="horizontal" $size="S_300" style={{ alignItems: "center", flexWrap: "wrap" }}>
      <CopyButton copyValue="B-20417" />
      <CopyButton copyValue="B-20417" label="B-20417" iconPlacement="right" />
      <CopyButton copyValue="+60123456789" iconName="phone" label="012-345 6789" renderAdditionalCopyIcon />
      <CopyButton
        copyValue="https://orvella.test/lumi"
        trigger={
          <SolidButton $size="small" iconName="link">
            {say("Copy the booking link", "复制预约链接", "Salin pautan tempahan")}
          </SolidButton>
        }
      />
    </Stack>
  );
}

export function FloatingButtons() {
  const say = useSay();
  // `as const` keeps `iconName` a literal. Widened to `string` it would not fit the `IconName`
  // that `Fab` asks for.
  const book = {
    id: "book",
    iconName: "appointment",
    label: say("New appointment", "新预约", "Janji temu baharu"),
  } as const;
  const block = {
    id: "block",
    iconName: "blocker",
    label: say("Block a time", "锁定时段", "Sekat masa"),
  } as const;
  // Two actions make a button with a plus that opens a menu, while a single one becomes the button
  // itself, with its own icon and name. The first takes the default row 2, the lowest, so the
  // second is put in row 3 to stand above it.
  return (
    <>
      <Fab actions={[book, block]} />
      <Fab actions={[book]} row={3} variant="secondary" />
    </>
  );
}
