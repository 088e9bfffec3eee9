/*
 * Sends a board text with its colour and price, but without the nickname, and passes only the
 * answer's code on.
 */
using GameLib.Net;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Social;

public static class DisplayBoardRequests
{
    extension(ANetManager)
    {
        public static void PostDisplayText(SDisplayTextInfo info, int price, Action<int> callback) =>
            Ask(new PostDisplayText.Req(info.textColorIdx, info.text, price), (code, _) => callback(code));
    }
}
