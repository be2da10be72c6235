/*
 * Shows how much of the storage quota is used, as a bar with figures, and below it the count and
 * size of each category. The percentage comes ready from the storage usage and decides the figure,
 * the length and the colour of the bar. Until the usage is there, zeros stand in and the card is
 * marked as loading.
 */
import { useTranslation } from "react-i18next";
import type { StorageUsage } from "../../../../contracts/records/StorageUsage.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { UsageBar } from "../../../design-system/display/UsageBar.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatStorageSize } from "../../records/formatStorageSize.ts";

interface StorageUsageCardProps {
  /** Missing while it is read, and when it could not be. */
  storageUsage: StorageUsage | undefined;
  isLoading: boolean;
}

/**
 * `as const` keeps the category names as literals, so that they can be used as keys of
 * `byCategory`.
 */
const CATEGORIES = [
  { category: "images", i18nLabel: "Images" },
  { category: "documents", i18nLabel: "Documents" },
  { category: "videos", i18nLabel: "Videos" },
] as const;

export function StorageUsageCard({ storageUsage, isLoading }: StorageUsageCardProps) {
  const { t } = useTranslation();
  // Neither figures nor loading means that the reading failed or never began. The card then
  // disappears rather than claim that nothing is used.
  if (!storageUsage && !isLoading) return null;
  // The empty object lets each field below fall back to zero while the figures are awaited.
  const { quota, total, byCategory } = storageUsage ?? {};
  const percent = quota?.usagePercent ?? 0;
  const used = formatStorageSize(total?.sizeBytes ?? 0);
  const text = t("UsedOfQuota", { used, quota: formatStorageSize(quota?.maxBytes ?? 0) });
  return (
    <Card header={t("StorageUsage")} isLoading={!storageUsage} estimatedHeight={200}>
      <Stack $size="S_150">
        <UsageBar
          isMobile
          current={percent}
          color={pickStorageColor(percent)}
          figuresText={`${text} (${Math.round(percent)}%)`}
        />
        {CATEGORIES.map(({ category, i18nLabel }) => {
          const { count = 0, sizeBytes = 0 } = byCategory?.[category] ?? {};
          return (
            <Stack key={category} $direction="horizontal" $spaceBetween>
              <Text>{t(i18nLabel)}</Text>
              <Text $colorTheme="subtle">
                {count} {t("items")} • {formatStorageSize(sizeBytes)}
              </Text>
            </Stack>
          );
        })}
      </Stack>
    </Card>
  );
}

/** Blue, then amber, then red. Each limit still belongs to the colour before. */
function pickStorageColor(percent: number): string {
  // The percentage is compared before it is rounded. 90 is amber, while 90.4 is red although the
  // text next to it says 90%.
  if (percent > 90) return "#ef4444";
  return percent > 75 ? "#f59e0b" : "#3b82f6";
}
