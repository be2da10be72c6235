/** The calls that answer more people than the members of a business, and why. All others refuse them. */
export const OPEN_CALLS = {
  /** Without a sign-in. */
  everybody: {
    "POST /signup/sessions": "follows a sign-up before there is an account",
    "GET /signup/sessions/{sessionId}": "continues that sign-up, for whoever knows its id",
    "POST /funnel-event": "counts the steps of a sign-up",
    "GET /help/collections": "the help centre is for everybody",
    "GET /help/collections/{collectionId}": "the help centre is for everybody",
    "GET /help/articles/by-slug/{slug}/{locale}": "the help centre is for everybody",
    "POST /help/articles/{articleId}/feedback": "the help centre is for everybody",
    "POST /help/search": "the help centre is for everybody",
    "POST /help/ai/chat": "knows the articles of the help centre alone",
    "identity SignUp": "makes an account",
    "identity ConfirmSignUp": "needs the code that was sent",
    "identity ResendConfirmationCode": "sends it to the account's own address",
    "identity ForgotPassword": "sends a code to the account's own address",
    "identity ConfirmForgotPassword": "needs the code that was sent",
    "identity InitiateAuth": "begins a sign-in",
    "identity RespondToAuthChallenge": "needs the proof of the password",
    "identity GetTokensFromRefreshToken": "needs the refresh token",
    "identity RevokeToken": "ends the sign-in of the token that it is given",
  },
  /** With a sign-in, whatever business it is of. */
  signedIn: {
    "POST /initial": "answers the business of the token, whatever the body says",
    "POST /session/logout": "says goodbye",
    "POST /subscription/actions": "joins the business that has invited the account's address",
    "GET /b/shortcode/{shortcode}": "tells who has taken a name, and no more",
  },
} as const;
