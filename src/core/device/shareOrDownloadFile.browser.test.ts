/*
 * Follows a file on its two ways out: a download link in the browser, and the Filesystem and Share
 * plugins in the phone app. Clicks, fetches and plugins are replaced, so nothing is really saved
 * or shared, and the tests look at what would have been handed over.
 */
import { afterEach, expect, test, vi } from "vitest";
import { holdTimers } from "../../testing/kitTestTools.ts";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { shareOrDownloadFile, shareOrDownloadUrl } from "./shareOrDownloadFile.ts";

/**
 * The slash in the name is deliberate: the phone must not take it for a folder.
 */
const REPORT = { blob: new Blob(["Total 120"], { type: "text/plain" }), fileName: "Sales 3/2026.txt" };

afterEach(() => vi.restoreAllMocks());

function watchLinks() {
  const links: Pick<HTMLAnchorElement, "href" | "download" | "target">[] = [];
  // Records the link at the moment of the click, since it is removed from the page right after. It
  // is a plain function because it needs the clicked link as "this".
  vi.spyOn(HTMLAnchorElement.prototype, "click").mockImplementation(function (this: HTMLAnchorElement) {
    links.push({ href: this.href, download: this.download, target: this.target });
  });
  return links;
}

test("a browser saves the file under its name, and its copy in memory is let go", async () => {
  const links = watchLinks();
  const release = vi.spyOn(URL, "revokeObjectURL");
  holdTimers();
  await shareOrDownloadFile(REPORT);
  expect(links).toEqual([{ href: expect.stringMatching(/^blob:/), download: REPORT.fileName, target: "" }]);
  expect(document.querySelector("a")).toBeNull();
  // The address is released 60,000 ms after the click: it still holds at 59,000, and the next 1000
  // bring the release.
  vi.advanceTimersByTime(59_000);
  expect(release).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(release.mock.calls).toEqual([[links[0]?.href]]);
});

test("a file at an address is saved from there, and one that the browser opens leaves the page alone", async () => {
  const links = watchLinks();
  const fetching = vi.spyOn(window, "fetch");
  // Stands for a recent press, without which a link to another host would get no target.
  vi.spyOn(navigator.userActivation, "isActive", "get").mockReturnValue(true);
  await shareOrDownloadUrl({ url: "/exports/sales.csv", fileName: "sales.csv" });
  await shareOrDownloadUrl({ url: "https://assets.orvella.example/a.pdf", fileName: "a.pdf" });
  // The first address is on the page's own origin, the second on another host.
  expect(links.map(({ target }) => target)).toEqual(["", "_blank"]);
  expect(fetching).not.toHaveBeenCalled();
});

test("the phone app keeps the file and offers it to other apps", async () => {
  const writeFile = vi.fn((file: object) => ({ uri: `file:///cache/${Reflect.get(file, "path")}` }));
  const share = vi.fn();
  const shell = pretendPhoneShell({ plugins: { Filesystem: { writeFile }, Share: { share } } });
  try {
    await shareOrDownloadFile(REPORT);
    const data = btoa("Total 120");
    // The path has its slash replaced, and the data is bare base64 without the "data:" prefix that
    // FileReader puts before it. The titles below keep the original name.
    expect(writeFile.mock.lastCall).toEqual([{ path: "Sales 3-2026.txt", data, directory: "CACHE" }]);
    const { fileName } = REPORT;
    const files = ["file:///cache/Sales 3-2026.txt"];
    expect(share.mock.lastCall).toEqual([{ title: fileName, files, dialogTitle: fileName }]);

    // Closing the share sheet arrives as this very message and is swallowed; another message, as
    // in the next case, reaches the caller.
    share.mockRejectedValueOnce(new Error("Share canceled"));
    await shareOrDownloadFile({ ...REPORT, dialogTitle: "Send to the accountant" });
    share.mockRejectedValueOnce(new Error("No app"));
    await expect(shareOrDownloadFile(REPORT)).rejects.toThrow("No app");

    // The refused download has to fail before anything is written, or the error page would be
    // shared as the file.
    vi.spyOn(window, "fetch").mockResolvedValue(new Response("Gone", { status: 410 }));
    writeFile.mockClear();
    await expect(shareOrDownloadUrl({ url: "/exports/sales.csv", fileName: "sales.csv" })).rejects.toThrow(
      "410",
    );
    expect(writeFile).not.toHaveBeenCalled();
  } finally {
    // Runs even when an expectation fails, so that the pretended shell does not outlast the test.
    shell.leave();
  }
});
