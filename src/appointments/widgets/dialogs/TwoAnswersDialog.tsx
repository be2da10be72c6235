/*
 * Shows a modal question with two buttons and waits for the caller's work on the answer. While
 * that work runs, the pressed button shows loading, the other is disabled and requests to close
 * are ignored. Success closes the dialog through the caller's `setIsOpen`; failure shows a banner
 * and frees the buttons for another try. This state lives in an inner component that is mounted
 * just while the dialog is open.
 */
import { type ReactNode, useState } from "react";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";

export interface QuestionProps<Answer> {
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
  /** The dialog closes once this is through. If it rejects, the dialog stays and says why. */
  onOptionClicked: (answer: Answer) => unknown;
}

export interface TwoAnswersDialogProps<Answer> extends QuestionProps<Answer> {
  header: string;
  no: { answer: Answer; label: string };
  yes: { answer: Answer; label: string; color?: "brand" | "danger"; isDisabled?: boolean };
  children: ReactNode;
}

/** Closed without a press, it gives no answer. It begins anew each time it opens. */
export function TwoAnswersDialog<Answer>(props: TwoAnswersDialogProps<Answer>) {
  return props.isOpen && <OpenDialog {...props} />;
}

function OpenDialog<Answer>(props: TwoAnswersDialogProps<Answer>) {
  const { setIsOpen, onOptionClicked, header, no, yes, children } = props;
  // Undefined means that nothing is under way, so it cannot serve as an answer itself. `false`
  // can, because `isBusy` compares with undefined instead of testing for truth.
  const [pending, setPending] = useState<Answer>();
  const [failure, setFailure] = useState<unknown>();
  const isBusy = pending !== undefined;

  async function give(answer: Answer) {
    setPending(answer);
    setFailure(undefined);
    try {
      // A handler that returns no promise works too: the dialog closes straight after it, and a
      // direct throw lands in the same catch.
      await onOptionClicked(answer);
      setIsOpen(false);
    } catch (reason) {
      setFailure(reason);
    } finally {
      setPending(undefined);
    }
  }
  // While "notify" is pending, its button loads and the "nonotify" button is disabled. A button
  // disabled by the caller stays so throughout.
  const describe = (answer: Answer, isDisabled = false) => ({
    $isLoading: pending === answer,
    isDisabled: isDisabled || (isBusy && pending !== answer),
    onPress: () => void give(answer),
  });
  return (
    <Overlay
      type="modal"
      isOpen
      // Nobody would hear how it ended.
      setOpen={(isOpen) => isBusy || setIsOpen(isOpen)}
      header={header}
      containerStyle={{ maxWidth: 520 }}
      footer={
        <FooterButtonsGroup>
          <Button {...describe(no.answer)}>{no.label}</Button>
          <SolidButton $color={yes.color ?? "brand"} {...describe(yes.answer, yes.isDisabled)}>
            {yes.label}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <Stack $size="S_200">
        {children}
        <FailureBanner failure={failure} />
      </Stack>
    </Overlay>
  );
}
