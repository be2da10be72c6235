/*
 * Draws the error page: heading and text by variant, the illustration it is given, and four ways
 * on, which are reload, clear the data, read the help or make contact. Where details are wanted,
 * the error's text appears twice, shortened in the banner and whole in the folded part below. The
 * styles arrive as a string and are put into the page by a `style` element.
 */
import { type ReactNode, useState } from "react";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { describeError } from "./describeError.ts";
import { DatabaseIcon, HelpCircleIcon, MailIcon, RefreshIcon } from "./ErrorIcons.tsx";
import looks from "./errorView.css?inline";

/**
 * The keys are the values that `variant` may take, since its type is derived from them; a new
 * entry is at once a new variant. The lines of one description must differ, because each serves as
 * its own React key.
 */
const FORMS = {
  default: {
    heading: "Apologies ! \u00a0\u00a0 非常抱歉 !",
    description: [
      "Apologies for the unexpected error. Our engineers have been notified and will look into this as soon as possible.",
      "亲! 真的对不起，系统出现了意料之外的问题。我们的工程师已经收到通知，将尽快解决这个问题。",
    ],
  },
  offline: {
    heading: "Connection Issues 网络异常",
    description: [
      "It seems that this device is unable to connect to our servers. Please check the internet connection.",
      "亲! 该设备无法连接到我们的服务器。请检查您的网络。",
    ],
  },
};

/**
 * Counted in characters as `length` does. A text of 200 is shown whole; one of 201 is cut to 200
 * and gets three dots.
 */
const LONGEST_BANNER = 200;

export interface ErrorViewProps {
  error: unknown;
  variant: keyof typeof FORMS;
  illustration: ReactNode;
  /** Whether to say what the error is. */
  hasDetails: boolean;
  /** Ends with a reload. */
  clearCache: () => Promise<void>;
}

/** What every error page shows, in two languages at once. It needs neither the kit, a style sheet nor the texts. */
export function ErrorView({ error, variant, illustration, hasDetails, clearCache }: ErrorViewProps) {
  // Nothing sets this back to false, because clearing ends with a reload that starts the page
  // afresh.
  const [isClearing, setIsClearing] = useState(false);
  // Taken once, on the first render. Later renders, such as after a change of the network, keep
  // showing the time at which the error came up.
  const [timestamp] = useState(() => new Date().toISOString());
  const { heading, description } = FORMS[variant];
  const text = describeError(error);

  return (
    <main className="error-view">
      <style>{looks}</style>
      {illustration}
      <h1>{heading}</h1>
      {description.map((line) => (
        <p key={line}>{line}</p>
      ))}
      {hasDetails && (
        <code className="error-banner" role="alert">
          {text.length > LONGEST_BANNER ? `${text.slice(0, LONGEST_BANNER)}...` : text}
        </code>
      )}
      <div className="error-tiles">
        <button type="button" onClick={() => location.reload()}>
          <RefreshIcon />
          Hard Refresh <small>刷新页面 / Reload page</small>
        </button>
        <button
          type="button"
          className="danger"
          // Without a network it would sign the person out, and end on the browser's own error page.
          disabled={isClearing || variant === "offline"}
          onClick={() => {
            // Set before the clearing begins, so that the button is disabled and a second press
            // can't start another one meanwhile.
            setIsClearing(true);
            void clearCache();
          }}
        >
          <DatabaseIcon />
          {isClearing ? "Clearing..." : "Clear Cache"} <small>清除缓存 / Reset app data</small>
        </button>
        <a href={ROUTES.HELPS_MAIN}>
          <HelpCircleIcon />
          Get Help <small>获取帮助 / Browse help docs</small>
        </a>
        <a className="brand" href={SETTINGS.supportContact} target="_blank" rel="noopener noreferrer">
          <MailIcon />
          Contact Us <small>联系我们 / Get support</small>
        </a>
      </div>
      {hasDetails && (
        <details>
          <summary>Error Details / 错误详情</summary>
          <dl>
            <dt>Error Message:</dt>
            <dd>{text}</dd>
            <dt>Timestamp:</dt>
            <dd>{timestamp}</dd>
            <dt>Page URL:</dt>
            <dd>{location.href}</dd>
          </dl>
        </details>
      )}
    </main>
  );
}
