/*
 * Shows the confirmation modal behind a small button, with texts in three languages. The button
 * sets `isOpen`, and both proceeding and dismissing end by clearing it, so the example alone owns
 * the open state. The same `name` labels the button and, with a question mark, heads the modal.
 */
import { useState } from "react";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Stack } from "../layout/Stack.tsx";
import { TessaroConfirmProceedModal } from "./TessaroConfirmProceedModal.tsx";

export function BeforeDeleting() {
  const say = useSay();
  const [isOpen, setOpen] = useState(false);
  const name = say("Delete the package", "删除套餐", "Padam pakej");
  return (
    <Stack $direction="horizontal">
      <Button $size="small" onPress={() => setOpen(true)}>
        {name}
      </Button>
      <TessaroConfirmProceedModal
        visible={isOpen}
        header={`${name}?`}
        confirmActionButton={
          <SolidButton $color="danger" iconName="delete">
            {say("Delete", "删除", "Padam")}
          </SolidButton>
        }
        onProceed={async () => {
          // The handler's promise stays pending for 1000 ms and `isOpen` stays true for as long,
          // so the modal can be seen while its work is under way.
          await new Promise((resolve) => setTimeout(resolve, 1000));
          setOpen(false);
        }}
        onDismiss={() => setOpen(false)}
      >
        {say(
          "Customers keep what they have bought. This cannot be undone.",
          "顾客已购买的内容不受影响。此操作无法撤销。",
          "Pelanggan menyimpan apa yang telah dibeli. Tindakan ini tidak boleh dibatalkan.",
        )}
      </TessaroConfirmProceedModal>
    </Stack>
  );
}
