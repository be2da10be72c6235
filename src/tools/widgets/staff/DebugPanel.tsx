/*
 * Draws one card for each debug block and slips in a card about this build. Everything shown in
 * the added card is worked out once, when the module loads, from the build flag and the settings.
 * The component keeps no state: texts and button actions come from the blocks themselves.
 */
import { IS_DEV_BUILD } from "../../../core/configuration/buildFlags.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { DEBUG_BLOCKS, type DebugBlock } from "./DEBUG_BLOCKS.ts";
import styles from "./staff.module.css";

const isConfigured = SETTINGS.errorReportingProject !== "";

const INFORMATION: DebugBlock = {
  title: "Debug Information",
  lines: [
    `Environment: ${IS_DEV_BUILD ? "development" : "production"}`,
    `Error-reporting key: ${isConfigured ? "configured" : "not configured"}`,
    `Error reporting: ${isConfigured && !IS_DEV_BUILD ? "enabled" : "off"}`,
  ],
};

/** Sends test lines of every kind to the log and to the error reports. */
export function DebugPanel() {
  // The information card takes second place, so blocks A, B, C become A, INFORMATION, B, C. With
  // an empty DEBUG_BLOCKS, reporting is undefined, and the check in the map skips it.
  const [reporting, ...others] = DEBUG_BLOCKS;
  return [reporting, INFORMATION, ...others].map(
    (block) =>
      block && (
        <Card key={block.title} header={block.title}>
          {block.subtitle && <Text $colorTheme="subtle">{block.subtitle}</Text>}
          {block.lines?.map((line) => (
            <Text key={line}>{line}</Text>
          ))}
          <div className={styles.buttons}>
            {block.buttons?.map(({ label, color, run }) => (
              <SolidButton key={label} $size="small" $color={color ?? "neutral"} onPress={run}>
                {label}
              </SolidButton>
            ))}
          </div>
        </Card>
      ),
  );
}
