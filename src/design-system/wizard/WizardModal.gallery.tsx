/*
 * Shows a three-step wizard behind a button, with names in three languages. The open state lives
 * here, so Cancel and Finish close the dialog by setting it to false.
 */
import { useState } from "react";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../buttons/Button.tsx";
import { TextField } from "../fields/TextField.tsx";
import { useSay } from "../gallery/useSay.ts";
import { DrawerMobileContent } from "../overlays/DrawerMobileContent.tsx";
import { WizardModal } from "./WizardModal.tsx";

export function ThreeSteps() {
  const say = useSay();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [isOpen, setOpen] = useState(false);
  const name = say("Open a new branch", "开设新分店", "Buka cawangan baharu");
  const steps = [
    { id: "address", name: say("Address", "地址", "Alamat") },
    { id: "team", name: say("Team", "团队", "Pasukan") },
    { id: "hours", name: say("Hours", "营业时间", "Waktu") },
  ];
  // The field is keyed by the step id, so React mounts a fresh one for each step and typed text
  // does not carry over.
  return (
    <>
      <Button $size="small" onPress={() => setOpen(true)}>
        {name}
      </Button>
      <WizardModal
        header={name}
        isOpen={isOpen}
        setOpen={setOpen}
        isMobile={isSmallScreen}
        steps={steps}
        renderStep={(id) => (
          <DrawerMobileContent>
            <TextField key={id} label={steps.find((step) => step.id === id)?.name} />
          </DrawerMobileContent>
        )}
        onNextClicked={async () => {
          // Half a second keeps the busy state on view. The promise gives no answer, which the
          // wizard takes as leave to go on.
          await new Promise((resolve) => setTimeout(resolve, 500));
        }}
        onCancelClicked={() => setOpen(false)}
        onFinishClicked={() => setOpen(false)}
      />
    </>
  );
}
