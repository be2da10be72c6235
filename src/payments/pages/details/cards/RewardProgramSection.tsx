/*
 * Shows the reward programme of a payment and, during an edit, lets the user swap it. The choice
 * goes into three form fields together: the programme's id, the programme itself and the items
 * with their points recalculated. Outside an edit the card sums up the points of the payment;
 * during one it compares the payment's net points with those the edited items would give, once the
 * chosen id differs from the payment's.
 */
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { listActiveOptions } from "../../../../catalogue/records/rules.ts";
import { useRewardPrograms } from "../../../../catalogue/records/useRewardPrograms.ts";
import { getRewardPtsCollectedPerItem } from "../../../../checkout/records/commission/rewardPoints.ts";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import type { TextProps } from "../../../../design-system/typography/Text.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { computeRewardPointsSummary } from "../../../records/paymentRewardPoints.ts";
import { SectionCard } from "../SectionCard.tsx";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import { usePaymentField } from "../usePaymentEditForm.ts";

/** 8 December 2025, 09:00 UTC: payments have named their programme since then. */
const PROGRAMS_RECORDED_FROM = 1_765_184_400;

export function RewardProgramSection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const { isEditing } = usePaymentDetails();
  const { rewardProgramOptions, getRewardProgramById, isLoading } = useRewardPrograms();
  const { value: chosenId, onChange: setProgramId, isDisabled } = usePaymentField("rewardProgramId");
  const { onChange: setProgram } = usePaymentField("rewardProgram");
  const { value: items = [], onChange: setItems } = usePaymentField("items");
  // A payment without createdAt counts as 0 and is hidden as well. The comparison is in seconds,
  // like the constant. The return must stay below the hooks, since React needs them called in the
  // same order on every render.
  if ((payment.createdAt ?? 0) < PROGRAMS_RECORDED_FROM) return null;
  // stored follows the payment and decides what is shown outside an edit; chosen follows the form
  // and decides whether the change line may appear.
  const stored = getRewardProgramById(payment.rewardProgramId);
  const chosen = getRewardProgramById(chosenId);

  // The id, the programme and the items' points have to change together, or the form would hold
  // points counted under another programme. An id that finds no programme leaves all three
  // untouched.
  function choose(programId: string) {
    const rewardProgram = getRewardProgramById(programId);
    if (!rewardProgram) return;
    setProgramId(programId);
    setProgram(rewardProgram);
    // Each item is copied rather than altered, and an item for which no points can be worked out
    // gets 0, so no figure from the previous programme survives.
    setItems(
      items.map((item) => ({
        ...item,
        rewardPtsCollectedPerItem: getRewardPtsCollectedPerItem({ item, rewardProgram }) ?? 0,
      })),
    );
  }

  return (
    <SectionCard title={t("RewardProgram")} iconName="rewardPts">
      {isLoading && <Skeleton skeletonMinHeight={80} />}
      {!isLoading && !isEditing && !stored && (
        <EmptyState variant="small">{t("NoRewardProgramAttachedToPayment")}</EmptyState>
      )}
      {!isLoading && (isEditing || stored) && (
        <Select
          label={t("RewardProgram")}
          name="rewardProgramId"
          placeholder={t("SelectRewardProgram")}
          description={isEditing && t("SwappingRewardProgramWillRecalculatePoints")}
          items={listActiveOptions(rewardProgramOptions, payment.rewardProgramId)}
          selectedKey={chosenId ?? null}
          onSelectionChange={choose}
          isDisabled={!isEditing || isDisabled}
          fullWidth
        />
      )}
      {!isEditing && stored && <Summary {...computeRewardPointsSummary(payment)} />}
      {isEditing && chosen && chosenId !== payment.rewardProgramId && (
        <Change
          before={computeRewardPointsSummary(payment).net}
          after={computeRewardPointsSummary({ ...payment, items }).net}
        />
      )}
    </SectionCard>
  );
}

/**
 * The signs are added here, so spent is expected as a positive number: 30 is shown as "-30", and
 * the line is dropped when nothing was spent.
 */
function Summary({ earned, spent, net }: { earned: number; spent: number; net: number }) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_100">
      <PointsLine title={t("Earned")} $colorTheme="success">{`+${earned}`}</PointsLine>
      {spent > 0 && <PointsLine title={t("Spent")} $colorTheme="danger">{`-${spent}`}</PointsLine>}
      <PointsLine title={t("Net")} $preset="h5">
        {net}
      </PointsLine>
    </Stack>
  );
}

function Change({ before, after }: { before: number; after: number }) {
  const { t } = useTranslation();
  // No difference counts as a gain: 40 and 40 give "40 → 40 (+0)". For a loss the number brings
  // its own minus, so 40 and 25 give "40 → 25 (-15)".
  const isGain = after >= before;
  return (
    <PointsLine title={t("RewardPointsChange")} $colorTheme={isGain ? "success" : "danger"}>
      {`${before} → ${after} (${isGain ? "+" : ""}${after - before})`}
    </PointsLine>
  );
}

/**
 * The value's text arrives as children within the rest props. The title takes over only the
 * preset, so it matches the value in size while the colour stays on the value alone.
 */
const PointsLine = ({ title, ...value }: TextProps) => (
  <Stack $direction="horizontal" $spaceBetween $align>
    <Text $preset={value.$preset}>{title}:</Text>
    <Text {...value} />
  </Stack>
);
