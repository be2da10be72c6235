/*
 * Shows text fields and field buttons in their variations, as examples to look at and try.
 * TextFields and FieldButtons each stack the states of one component, while Sizes sets both
 * components side by side to compare them at the same size. Each shown text that is translated
 * goes through `say` with an English, a Chinese and a Malay wording; names, numbers and codes are
 * written out once.
 */
import { useState } from "react";
import { IconButton } from "../buttons/IconButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Icon } from "../icons/Icon.tsx";
import { Stack } from "../layout/Stack.tsx";
import { FieldButton } from "./FieldButton.tsx";
import type { FieldSize } from "./FieldSize.ts";
import { TextField } from "./TextField.tsx";

/**
 * The order here is the order of the rows in Sizes, from the largest down.
 */
const SIZES: FieldSize[] = ["large", "medium", "small"];

/**
 * Only the customer name can be edited, because it alone has state behind it. The others show a
 * fixed value or none, each with a different feature: help, error, hidden password, shadow texts,
 * slots, disabled and read mode. The search field has no visible label and is named by its
 * aria-label instead.
 */
export function TextFields() {
  const say = useSay();
  const [name, setName] = useState("Nur Aisyah");
  return (
    <Stack style={{ maxWidth: 400 }}>
      <TextField label={say("Customer name", "顾客姓名", "Nama pelanggan")} value={name} onChange={setName} />
      <TextField
        label={say("E-mail", "电子邮箱", "E-mel")}
        optional
        placeholder="aisyah@example.my"
        description={say("Receipts go here.", "收据将发送到此邮箱。", "Resit dihantar ke sini.")}
      />
      <TextField
        label={say("Phone number", "电话号码", "Nombor telefon")}
        value="012-34"
        errorMessage={say("This number is too short.", "号码太短。", "Nombor ini terlalu pendek.")}
      />
      <TextField label={say("Password", "密码", "Kata laluan")} type="password" value="Sun-flower7" />
      <TextField
        label={say("Price", "价格", "Harga")}
        labelEmoji="💈"
        shadowTextFront="RM"
        shadowTextBack={say("per hour", "每小时", "sejam")}
        rightAlligned
        value="120.00"
      />
      <TextField
        aria-label={say("Search", "搜索", "Cari")}
        leftSlot={<Icon iconName="search" size="small" />}
        rightSlot={
          <IconButton iconName="close" $size="small" buttonName={say("Clear", "清除", "Kosongkan")} />
        }
        value="Balayage"
      />
      <TextField label={say("Business ID", "商家编号", "ID perniagaan")} isDisabled value="B-20417" />
      <TextField
        label={say("Notes", "备注", "Nota")}
        readMode
        value={say("Likes tea", "喜欢喝茶", "Suka teh")}
      />
    </Stack>
  );
}

/**
 * None of these has an `onPress`, so they show looks and not the opening of a picker. The same
 * label stands on each one, which leaves the state as the difference: empty, icon on the right,
 * error, loading and disabled.
 */
export function FieldButtons() {
  const say = useSay();
  const label = say("Date", "日期", "Tarikh");
  return (
    <Stack style={{ maxWidth: 400 }}>
      <FieldButton
        label={label}
        iconName="calendar"
        placeholder={say("Pick a date", "选择日期", "Pilih tarikh")}
      />
      <FieldButton label={label} iconName="calendar" iconPlacement="right">
        {say("12 May 2025", "2025年5月12日", "12 Mei 2025")}
      </FieldButton>
      <FieldButton
        label={label}
        errorMessage={say("Pick a later date.", "请选择更晚的日期。", "Pilih tarikh lebih lewat.")}
      >
        {say("12 May 2025", "2025年5月12日", "12 Mei 2025")}
      </FieldButton>
      <FieldButton label={label} $isLoading />
      <FieldButton label={label} isDisabled>
        {say("12 May 2025", "2025年5月12日", "12 Mei 2025")}
      </FieldButton>
    </Stack>
  );
}

/**
 * Aligning the items at their lower end brings the two boxes of a row level, as neither field has
 * help or an error below its box. The label of the button is much longer than its value, which
 * shows a fitted field whose label is wider than its content.
 */
export function Sizes() {
  const say = useSay();
  return SIZES.map((size) => (
    <Stack key={size} $direction="horizontal" $size="S_100" style={{ alignItems: "end" }}>
      <TextField $size={size} fixedWidth={150} label={say("Service", "服务", "Servis")} value="Balayage" />
      <FieldButton
        $size={size}
        fullWidth={false}
        iconName="time"
        label={say("Last appointment of the day", "当天最后一个预约", "Janji temu terakhir hari itu")}
      >
        20:30
      </FieldButton>
    </Stack>
  ));
}
