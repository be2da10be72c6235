/*
 * Runs the camera and looks for a QR code in its picture until one is found or the caller is gone.
 * One effect opens the camera, shows it and reads a frame at each pass of a loop; its cleanup ends
 * the loop and stops the camera. The opened track is kept in state, so that a second effect can
 * switch the light once there is a camera.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { sleep } from "../../../core/values/sleep.ts";

const SCAN_DELAY_MS = 500;
/** In px. A larger frame only takes longer to search. */
const LARGEST_FRAME = 1000;

interface CameraScan {
  facing: "environment" | "user";
  isTorchOn: boolean;
  onScan: (text: string) => void;
  onCameraError: (failure: unknown) => void;
}

/** Shows the camera in the returned video and looks for a code in it. The camera is off once the caller is gone. */
export function useCameraScan({ facing, isTorchOn, onScan, onCameraError }: CameraScan) {
  const videoRef = useRef<HTMLVideoElement>(null);
  const [track, setTrack] = useState<MediaStreamTrack>();
  // Effect events call the latest callbacks, so new ones from the caller do not restart the
  // camera.
  const tellScan = useEffectEvent(onScan);
  const tellError = useEffectEvent(onCameraError);

  useEffect(() => {
    const video = videoRef.current;
    if (!video) return;
    // Belongs to this run of the effect: after a change of facing, the old loop ends while the new
    // one has its own flag.
    let isWanted = true;
    let camera: MediaStreamTrack | undefined;

    async function scan(screen: HTMLVideoElement) {
      const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: facing } });
      [camera] = stream.getVideoTracks();
      // The person may have left while the browser was asking.
      if (!isWanted) return camera?.stop();
      setTrack(camera);
      screen.srcObject = stream;
      const [readCode] = await Promise.all([loadCodeReader(), screen.play()]);
      while (isWanted) {
        const text = readCode(screen);
        // The first code ends the loop, but the picture stays on until the cleanup.
        if (text) return tellScan(text);
        await sleep(SCAN_DELAY_MS);
      }
    }

    // A failure after the camera was opened, such as in loading the reader, must not leave it on.
    scan(video).catch((failure) => {
      camera?.stop();
      if (isWanted) tellError(failure);
    });
    return () => {
      isWanted = false;
      camera?.stop();
    };
  }, [facing]);

  useEffect(() => {
    const light: MediaTrackConstraintSet & { torch: boolean } = { torch: isTorchOn };
    // Most cameras have no light.
    track?.applyConstraints({ advanced: [light] }).catch(() => {});
  }, [track, isTorchOn]);

  return videoRef;
}

async function loadCodeReader() {
  const { default: jsQR } = await import("jsqr");
  const canvas = document.createElement("canvas");
  const context = canvas.getContext("2d", { willReadFrequently: true });
  return (video: HTMLVideoElement): string | undefined => {
    // Before the first frame the video has no size; the loop simply tries again after its pause.
    if (!context || video.videoWidth === 0) return undefined;
    // A frame of 2000 by 1500 is halved to 1000 by 750, while one of 640 by 480 keeps its size.
    const scale = Math.min(1, LARGEST_FRAME / Math.max(video.videoWidth, video.videoHeight));
    const width = Math.round(video.videoWidth * scale);
    const height = Math.round(video.videoHeight * scale);
    Object.assign(canvas, { width, height });
    context.drawImage(video, 0, 0, width, height);
    return jsQR(context.getImageData(0, 0, width, height).data, width, height)?.data;
  };
}
