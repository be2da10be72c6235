/*
 * Demonstrates `Overlay` in its different forms, each opened by a button that holds its own open
 * state. `Opener` serves the dialogs and sheets with a sample form, and `MediaOpener` serves the
 * picture viewer. What an example passes to `Opener` beyond its name and rows goes on to
 * `Overlay`, so a new variant needs just other props.
 */
import { type ReactNode, useState } from "react";
import { Button } from "../buttons/Button.tsx";
import { TextField } from "../fields/TextField.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { MenuButton } from "../popovers/MenuButton.tsx";
import { Text } from "../typography/Text.tsx";
import { DrawerMobileContent } from "./DrawerMobileContent.tsx";
import { Overlay, type OverlayProps } from "./Overlay.tsx";

/**
 * No `type` is given, so `Overlay` picks the form from the screen when it opens. The last example
 * cannot be dismissed, which leaves its cancel and save buttons as the ways out.
 */
export function ForThisScreen() {
  const say = useSay();
  return (
    <Row>
      <Opener name={say("Edit customer", "编辑顾客", "Sunting pelanggan")} />
      <Opener name={say("Long list", "长列表", "Senarai panjang")} rows={30} drawerHeight={0.7} />
      <Opener
        name={say("Must decide", "必须选择", "Mesti pilih")}
        isDismissable={false}
        cancelAction={{ label: say("Not now", "以后再说", "Bukan sekarang") }}
      />
    </Row>
  );
}

export function EveryForm() {
  // `as const` keeps the three strings as literal types, which `type` requires; a plain `string`
  // would not be accepted.
  return (
    <Row>
      {(["drawer", "touch-screen-modal", "modal"] as const).map((type) => (
        <Opener key={type} name={type} type={type} rows={30} />
      ))}
      <MediaOpener />
    </Row>
  );
}

type OpenerProps = Partial<OverlayProps> & { name: string; rows?: number };

/**
 * With `rows` at 0 the overlay contains a second `Opener`, to show one overlay above another. That
 * one gets 3 rows, so it adds no further opener and the nesting ends there.
 */
function Opener({ name, rows = 0, ...overlay }: OpenerProps) {
  const say = useSay();
  const [isOpen, setOpen] = useState(false);
  const save = say("Save", "保存", "Simpan");
  // `header` and `doneAction` precede the spread and can be replaced by the caller; `isOpen` and
  // `setOpen` follow it and cannot. The save action calls `setOpen(false)` itself, because a done
  // action does not close the overlay. With 30 rows the list runs from visit 1 to visit 30, and
  // the number makes each text a unique key.
  return (
    <>
      <Button $size="small" onPress={() => setOpen(true)}>
        {name}
      </Button>
      <Overlay
        header={name}
        doneAction={{ label: save, onPress: () => setOpen(false) }}
        {...overlay}
        isOpen={isOpen}
        setOpen={setOpen}
      >
        <DrawerMobileContent>
          <TextField label={say("Customer name", "顾客姓名", "Nama pelanggan")} />
          <TextField label={say("Phone number", "电话号码", "Nombor telefon")} />
          <MenuButton
            placement="bottom start"
            $size="small"
            iconName="chevronDown"
            items={[
              { id: "call", iconName: "phone", label: say("Call", "致电", "Telefon") },
              { id: "write", iconName: "whatsapp", label: "WhatsApp" },
            ]}
          >
            {say("Contact", "联系", "Hubungi")}
          </MenuButton>
          {Array.from({ length: rows }, (_, row) => `${say("Visit", "到访", "Lawatan")} ${row + 1}`).map(
            (visit) => (
              <Text key={visit}>{visit}</Text>
            ),
          )}
          {rows === 0 && <Opener name={say("More details", "更多详情", "Butiran lanjut")} rows={3} />}
        </DrawerMobileContent>
      </Overlay>
    </>
  );
}

function MediaOpener() {
  const say = useSay();
  const [isOpen, setOpen] = useState(false);
  const name = say("Show the picture", "查看图片", "Lihat gambar");
  // The viewer draws no header, so `aria-label` is what names it to screen readers.
  return (
    <>
      <Button $size="small" onPress={() => setOpen(true)}>
        {name}
      </Button>
      <Overlay type="full-media-viewer" aria-label={name} isOpen={isOpen} setOpen={setOpen}>
        <img src="/sharing-card.png" alt="Orvella" />
      </Overlay>
    </>
  );
}

function Row({ children }: { children: ReactNode }) {
  return (
    <Stack $direction="horizontal" $size="S_150" style={{ flexWrap: "wrap" }}>
      {children}
    </Stack>
  );
}
