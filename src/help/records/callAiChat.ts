/*
 * Sends one question to the help service and returns its answer, or throws. An answer that cannot
 * be used becomes an AiChatError with the HTTP status, by which askAssistant decides whether to
 * try again and which text to show. There is no retry here, so each call is one attempt.
 */
import type { AiChatAnswer, AiChatRequest } from "../../../contracts/services/HelpService.ts";
import { helpApi } from "../../core/services/serviceClients.ts";
import { describeCaller } from "./helpCalls.ts";

/** The service has answered, but with no answer to the question. */
export class AiChatError extends Error {
  /**
   * Decides what follows: askAssistant repeats on 0 and from 500 up, and gives up at once on
   * anything else.
   */
  readonly status: number;

  /**
   * The default also steps in when the service sent an error without a message, as undefined is
   * passed then.
   */
  constructor(status: number, message = "AI chat request failed") {
    super(message);
    this.name = "AiChatError";
    this.status = status;
  }
}

export async function callAiChat(request: AiChatRequest): Promise<AiChatAnswer> {
  // A request that gets no response at all rejects with its own error, which passes through here
  // unwrapped. To askAssistant, an error that is not an AiChatError is worth another attempt.
  const { data, error, response } = await helpApi.POST("/help/ai/chat", {
    body: request,
    headers: await describeCaller(),
  });
  // A success without an answer in text is a failure too, and keeps its status: a 200 becomes an
  // AiChatError(200), which is not tried again. An empty text counts as an answer.
  if (!response.ok || typeof data?.answer !== "string")
    throw new AiChatError(response.status, error?.message);
  return data;
}
