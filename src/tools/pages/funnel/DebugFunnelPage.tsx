/*
 * Lets someone fire sign-up funnel events one at a time or as a full run, and logs what came back.
 * A press goes through `sendAll`, which locks the send buttons and awaits `send` for each event in
 * turn. `send` puts a pending entry at the top of the log, waits for `sendFunnelEvent`, and merges
 * the outcome into that same entry by its id. Session ID and campaign values are plain page state,
 * and each entry keeps the session it was sent with.
 */
import { useState } from "react";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { IS_DEV_BUILD } from "../../../core/configuration/buildFlags.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { sleep } from "../../../core/values/sleep.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import styles from "./funnel.module.css";
import {
  CAMPAIGN_FIELDS,
  type CampaignValues,
  FUNNEL_ENDPOINT,
  FUNNEL_EVENT_TYPES,
  type FunnelOutcome,
  sendFunnelEvent,
  type TestedFunnelEvent,
} from "./funnelEvents.ts";

/**
 * `status` is taken out of the outcome and declared again because an extending interface cannot
 * widen a property; here it must also allow "pending" for the time before an answer exists.
 */
interface LogEntry extends Omit<FunnelOutcome, "status"> {
  id: string;
  timestamp: string;
  eventType: TestedFunnelEvent;
  sessionId: string;
  status: FunnelOutcome["status"] | "pending";
}

/**
 * Keyed by every log status, "pending" included, so a status added to `LogEntry` without a preset
 * here fails to type-check where the badge is drawn.
 */
const BADGE_OF = { pending: "information", success: "success", error: "danger" } as const;
const COLOR_OF = {
  campaign_click: "brand",
  brochure_visit: "warning",
  signup_page_visit: "neutral",
  signup_submitted: "success",
} as const;
const PAUSE_MS = 300;

/**
 * Passed to `useState` uncalled, so the first id is made once on mount and not on every render;
 * the "New" button calls it directly.
 */
const createSessionId = () => `fs_${createRandomId()}`;

/** For the people who look after the sign-up funnel: sends its events by hand and shows each answer. */
export function DebugFunnelPage() {
  const [sessionId, setSessionId] = useState(createSessionId);
  const [campaign, setCampaign] = useState<CampaignValues>({});
  const [isSending, setSending] = useState(false);
  const [log, setLog] = useState<LogEntry[]>([]);

  async function send(eventType: TestedFunnelEvent) {
    const id = createRandomId().slice(0, 8);
    const timestamp = new Date().toLocaleTimeString();
    // The updater form matters: entries are added and changed across awaits, when the `log` of
    // this render may be out of date.
    setLog((entries) => [{ id, timestamp, eventType, sessionId, status: "pending" }, ...entries]);
    const outcome = await sendFunnelEvent(eventType, sessionId, campaign);
    // Spreading the outcome over the entry replaces "pending" and adds the response or error.
    // `sendFunnelEvent` turns a failed request into an outcome instead of throwing, so the entry
    // still gets its final status. If the log was cleared meanwhile, no id matches and the late
    // answer is dropped.
    setLog((entries) => entries.map((entry) => (entry.id === id ? { ...entry, ...outcome } : entry)));
  }

  // The whole run uses the session and campaign of the render in which the button was pressed, so
  // typing in the fields during a run affects only later ones.
  async function sendAll(eventTypes: readonly TestedFunnelEvent[]) {
    setSending(true);
    for (const eventType of eventTypes) {
      // Awaited so that the events leave in list order, each after the previous answer. A failed
      // event does not stop the ones behind it.
      await send(eventType);
      // A single event skips the pause. In a full run it follows each of the four events, so the
      // buttons stay locked for 4 × 300 = 1200 ms on top of the requests themselves.
      if (eventTypes.length > 1) await sleep(PAUSE_MS);
    }
    setSending(false);
  }

  return (
    <PageLayout href={ROUTES.DEBUG_FUNNEL} headerSlot={<PageHeader title="Debug: Funnel Events" />}>
      <div className={styles.page}>
        <Card header="Session">
          <div className={styles.session}>
            <TextField fullWidth label="Session ID" value={sessionId} onChange={setSessionId} />
            <SolidButton onPress={() => setSessionId(createSessionId())}>New</SolidButton>
          </div>
        </Card>
        <Card header="Campaign & UTM (optional)">
          <div className={styles.fields}>
            {CAMPAIGN_FIELDS.map(({ name, ...field }) => (
              <TextField
                key={name}
                fullWidth
                {...field}
                value={campaign[name] ?? ""}
                onChange={(value) => setCampaign({ ...campaign, [name]: value })}
              />
            ))}
          </div>
        </Card>
        <Card header="Fire Events">
          <div className={styles.fields}>
            {FUNNEL_EVENT_TYPES.map((eventType) => (
              <SolidButton
                key={eventType}
                $color={COLOR_OF[eventType]}
                isDisabled={isSending}
                onPress={() => void sendAll([eventType])}
              >
                {eventType}
              </SolidButton>
            ))}
          </div>
          <SolidButton $expand isDisabled={isSending} onPress={() => void sendAll(FUNNEL_EVENT_TYPES)}>
            Send Full Funnel (all 4 events sequentially)
          </SolidButton>
        </Card>
        <Card
          header="Response Log"
          headerAction={log.length > 0 && <IconButton onPress={() => setLog([])}>Clear</IconButton>}
        >
          {log.length === 0 && <Text $colorTheme="subtle">No events sent yet. Click a button above.</Text>}
          {log.map((entry) => (
            <LoggedEvent key={entry.id} {...entry} />
          ))}
        </Card>
        <Card header="API Info">
          <pre
            className={styles.code}
          >{`Endpoint: POST ${FUNNEL_ENDPOINT}\nEnvironment: ${IS_DEV_BUILD ? "DEV" : "PROD"}`}</pre>
        </Card>
      </div>
    </PageLayout>
  );
}

/**
 * Compares the response with undefined, so an answer of `null`, `false` or 0 is still printed. An
 * HTTP error can show both the body and the error text.
 */
function LoggedEvent({ status, eventType, timestamp, sessionId, response, error }: LogEntry) {
  return (
    <div className={styles.entry}>
      <div className={styles.head}>
        <Badge preset={BADGE_OF[status]} label={status} />
        <Text>{eventType}</Text>
        <Text $colorTheme="subtle">{timestamp}</Text>
      </div>
      <Text $preset="pSmall">Session: {sessionId}</Text>
      {response !== undefined && <pre className={styles.code}>{JSON.stringify(response, null, 2)}</pre>}
      {error && <Text $colorTheme="danger">{error}</Text>}
    </div>
  );
}
