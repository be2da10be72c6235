/*
 * Shows a cover button that gives way to a video element once it is pressed, unless the press goes
 * to the owner or to a new tab. Both addresses pass through keepSafe first, so a refused one is
 * treated like a missing one from there on. Only play sets isPlaying and nothing resets it, so the
 * video stays for as long as its address is usable.
 */
import clsx from "clsx";
import { type ComponentProps, useState } from "react";
import { useTranslation } from "react-i18next";
import { Icon } from "../icons/Icon.tsx";
import { isSafeMediaAddress } from "../markup/allowedMarkup.ts";
import { Text } from "../typography/Text.tsx";
import styles from "./VideoPlayer.module.css";

/**
 * The onClick of a div is taken out because the one here gets no event, and children because the
 * player fills the box itself.
 */
export type VideoPlayerProps = Omit<ComponentProps<"div">, "onClick" | "children"> & {
  videoUrl?: string | undefined;
  /** A picture to show before the video plays. */
  coverFrameUrl?: string | undefined;
  /** What a press does in place of playing. */
  onClick?: (() => void) | undefined;
  size?: "small" | "medium" | "large" | undefined;
  fullWidth?: boolean | undefined;
  /** Plays in a new tab. */
  popUp?: boolean | undefined;
  subtitle?: string | undefined;
};

export function VideoPlayer(props: VideoPlayerProps) {
  const { videoUrl, coverFrameUrl, onClick, size = "medium", fullWidth, popUp, subtitle, ...box } = props;
  const { t } = useTranslation();
  const [isPlaying, setPlaying] = useState(false);
  const video = keepSafe(videoUrl);
  const cover = keepSafe(coverFrameUrl);
  // The className comes after the spread, so the caller's class is added to those of the frame and
  // does not replace them. With fullWidth the size has no effect.
  const frame = {
    ...box,
    className: clsx(styles.frame, fullWidth ? styles.fullWidth : styles[size], box.className),
  };

  // The order decides: onClick wins over popUp, and popUp over playing in place.
  function play() {
    if (onClick) onClick();
    else if (video && popUp) window.open(video, "_blank", "noopener,noreferrer");
    else if (video) setPlaying(true);
  }

  // The address is checked again, so the cover returns if it is taken away during play. The ref is
  // a function outside the component, which React calls when the video appears and not on each
  // render; an inline one would pull the focus back every time.
  if (isPlaying && video) {
    return (
      <div {...frame}>
        <video ref={focus} src={video} controls autoPlay playsInline className={styles.picture}>
          <track kind="captions" />
        </video>
      </div>
    );
  }
  // The label replaces the button's content as its accessible name, so the subtitle has to be
  // repeated in it.
  return (
    <div {...frame}>
      <button
        type="button"
        className={styles.cover}
        aria-label={subtitle ? `${t("PlayVideo")}: ${subtitle}` : t("PlayVideo")}
        disabled={!onClick && !video}
        onClick={play}
      >
        {cover && <img src={cover} alt="" className={styles.picture} />}
        <span className={styles.play}>
          <Icon iconName="play" size="xsmall" variant="solid" />
        </span>
        {subtitle && (
          <Text $preset="pSmall" $clampTextRow={1} className={styles.subtitle}>
            {subtitle}
          </Text>
        )}
      </button>
    </div>
  );
}

/**
 * Missing, empty and refused addresses all become undefined, so callers have one case to check.
 */
const keepSafe = (address: string | undefined) =>
  address && isSafeMediaAddress(address) ? address : undefined;

/** The button that had the focus has gone. */
const focus = (video: HTMLVideoElement | null) => video?.focus();
