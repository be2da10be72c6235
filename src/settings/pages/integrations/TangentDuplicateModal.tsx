/*
 * Copies the payment mapping and service charge names from the open form to other branches picked
 * by checkbox. The list of targets comes from the stored configs, and the names shown come from
 * the app context. One outer mutation wraps the separate upserts, so the dialog has a single
 * pending state and a single error for the whole batch. It must sit inside the form's provider.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { TangentFormValues } from "../../records/tangentForm.ts";
import { useTangentConfigs, useUpsertTangentConfig } from "../../records/useTangentConfigs.ts";

export interface TangentDuplicateModalProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  sourceBranchId: string;
}

/** Gives other branches the mapping and the service charges of the form around, saved or not. */
export function TangentDuplicateModal({ isOpen, setOpen, sourceBranchId }: TangentDuplicateModalProps) {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  const { getValues } = useFormContext<TangentFormValues>();
  const { data: configs, error, refetch } = useTangentConfigs();
  const upsert = useUpsertTangentConfig();
  // Kept in state after a failed batch or a cancel; only a batch that succeeds in full clears it.
  const [ticked, setTicked] = useState<string[]>([]);
  // Undefined until the configs are read, which keeps the "no eligible branches" text from showing
  // too early. Entries without a branch id and the source itself are dropped: configs for A, B and
  // one without an id, opened from A, give ["B"].
  const targets = configs?.flatMap(({ branchId }) =>
    branchId && branchId !== sourceBranchId ? branchId : [],
  );

  const apply = useMutation({
    async mutationFn() {
      // Read when the user confirms, not when the dialog opens, and without running the form's
      // validation.
      const { paymentMapping, serviceChargeNames } = getValues();
      // Only these two fields are sent. Login details stay as each branch has them, and enabled is
      // not mentioned in the request.
      const writes = ticked.map((branchId) =>
        upsert.mutateAsync({ branchId, changes: { paymentMapping, serviceChargeNames } }),
      );
      // No second try begins while a write of the first is under way.
      await Promise.allSettled(writes);
      // Settling alone would hide failures, so this second wait throws the first rejection in list
      // order. If B fails and C succeeds, both finish first, then B's error reaches the banner,
      // the dialog stays open with both ticked, and another press writes both again.
      await Promise.all(writes);
    },
    onSuccess() {
      setTicked([]);
      setOpen(false);
    },
  });

  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      isDismissable={!apply.isPending}
      header={t("TangentDuplicateTitle")}
      cancelAction={{ label: t("Cancel"), isDisabled: apply.isPending }}
      doneAction={{
        label: apply.isPending ? t("Saving") : t("TangentDuplicateConfirm", { count: ticked.length }),
        isDisabled: ticked.length === 0 || apply.isPending,
        onPress: () => apply.mutate(),
      }}
    >
      <MobilePaddingDialog>
        <Stack $size="S_200">
          <FailureBanner failure={apply.error} />
          <ReadingFailure failure={error} onRetry={refetch} />
          <Text $colorTheme="subtle">{t("TangentDuplicateDesc")}</Text>
          {targets?.length === 0 && (
            <Text $colorTheme="subtle">{t("TangentDuplicateNoEligibleBranches")}</Text>
          )}
          {targets?.map((branchId) => (
            <Checkbox
              key={branchId}
              isSelected={ticked.includes(branchId)}
              onChange={(isTicked) =>
                setTicked(isTicked ? [...ticked, branchId] : ticked.filter((other) => other !== branchId))
              }
            >
              {branches?.find((branch) => branch.branchId === branchId)?.name || branchId}
            </Checkbox>
          ))}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
