/*
 * Shows the empty state once in each look, with the same texts, button and handler, so the
 * differences come from the variant alone. The listbox look drops title and button, and
 * selected-items is the one that can be pressed.
 */
import { Button } from "../buttons/Button.tsx";
import { useSay } from "../gallery/useSay.ts";
import { EmptyState } from "./EmptyState.tsx";

const LOOKS = ["default", "listbox", "table", "selected-items", "small", "full-page"] as const;

export function Looks() {
  const say = useSay();
  return LOOKS.map((variant) => (
    <EmptyState
      key={variant}
      variant={variant}
      title={say("No vouchers yet", "还没有礼券", "Belum ada baucar")}
      actions={
        <Button $size="small" iconName="add">
          {say("New voucher", "新建礼券", "Baucar baharu")}
        </Button>
      }
      onPress={() => {}}
    >
      {say(
        "Sell your first one in the checkout.",
        "在收银台售出第一张。",
        "Jual yang pertama di kaunter bayaran.",
      )}
    </EmptyState>
  ));
}
