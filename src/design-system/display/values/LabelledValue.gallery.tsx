/*
 * Shows labelled values for the gallery: in each look, while fetching, with copying and folding,
 * and the badge in its sizes. The looks and sizes are mapped from two lists, so an entry added to
 * a list appears in the examples that use it.
 */
import { useSay } from "../../gallery/useSay.ts";
import { Stack } from "../../layout/Stack.tsx";
import { InfoPopover } from "../InfoPopover.tsx";
import { IdBadge } from "./IdBadge.tsx";
import { LabelledValue } from "./LabelledValue.tsx";

/**
 * `as const` keeps the literal types; as plain strings the entries would not fit the `variant`
 * union.
 */
const LOOKS = ["default", "form", "emphasis", "emphasis-editable", "mobile-row"] as const;
const SIZES = ["xsmall", "small", "medium", "large"] as const;

export function Looks() {
  const say = useSay();
  return (
    <Stack style={{ maxWidth: 360 }}>
      {LOOKS.map((variant) => (
        <LabelledValue
          key={variant}
          variant={variant}
          iconName="cash"
          label={say("Total spent", "累计消费", "Jumlah dibelanjakan")}
          hotspot={
            <InfoPopover description={say("Without refunds", "不含退款", "Tidak termasuk bayaran balik")} />
          }
          {...(variant === "emphasis-editable" || variant === "mobile-row" ? { onEdit() {} } : {})}
        >
          RM 1,280.00
        </LabelledValue>
      ))}
    </Stack>
  );
}

/**
 * No value is given, as the emphasis looks and the row draw a skeleton in its place.
 */
export function Loading() {
  return (
    <Stack style={{ maxWidth: 360 }}>
      {LOOKS.map((variant) => (
        <LabelledValue key={variant} variant={variant} isFetching label="Total" />
      ))}
    </Stack>
  );
}

/**
 * Without a `variant` these take the default look. The last two differ only in the state that the
 * fold starts in.
 */
export function FoldedAndCopied() {
  const say = useSay();
  const label = say("Address", "地址", "Alamat");
  return (
    <Stack style={{ maxWidth: 360 }}>
      <LabelledValue label={label} showCopyButton>
        12 Jalan Telawi, Bangsar
      </LabelledValue>
      <LabelledValue label={label} collapsible>
        12 Jalan Telawi, Bangsar
      </LabelledValue>
      <LabelledValue label={label} collapsible isCollapsedByDefault>
        12 Jalan Telawi, Bangsar
      </LabelledValue>
    </Stack>
  );
}

export function Ids() {
  return SIZES.map((size) => <IdBadge key={size} size={size} id="PAY-20417" />);
}
