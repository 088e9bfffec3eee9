using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Live;

/// <summary>Where the servers for chat, rooms and duels are.</summary>
public static class LiveRequests
{
    extension(ANetManager)
    {
        /// <summary>Notes the chat server's address. The callback runs whatever the result.</summary>
        public static void GetChatServerAddr(Action<int> _callback) => AskWithAllErrors(new GetChatServerInfo.Req(), (code, answer) =>
        {
            if (code == 0 && ServerAddress.TryParse(answer?.addr, out var address))
                (Instance.playerSession.chatTargetIP, Instance.playerSession.chatTargetPort) = (address.Host, address.Port);
            _callback(code);
        });

        /// <summary>The callback only runs with an address.</summary>
        public static void GetGameRoomServer(Action<string> _callback) => Ask(new GetGameRoomServer.Req(), (_, answer) =>
        {
            if (answer != null) _callback(answer.addr);
        });

        /// <summary>Asks for a duel of a kind of <see cref="ENetRoomType"/>. The callback only runs with its number and address.</summary>
        public static void GetMatchDuelServer(byte _type, Action<long, string> _callback) => Ask(new GetMatchDuelServer.Req(_type), (_, answer) =>
        {
            if (answer != null) _callback(answer.DuelNo, answer.Addr);
        });

        /// <summary>Joins the queue for ranked duels, or leaves it. The callback runs whatever the result, and gets it.</summary>
        public static void DuelQueueRegist(bool _is_regist, Action<int> _callback) =>
            AskWithAllErrors(new DuelQueueRegist.Req((sbyte)(_is_regist ? 1 : 0)), (code, _) => _callback(code));

        /// <summary>The callback gets the duels won and lost. It only runs with an answer, so that the record stays as it was.</summary>
        public static void GetOneVsOneRecord(Action<int, int> _callback) => Instance.Request(new GetOneVsOneRecord.Req(), (_, answer) =>
        {
            if (answer != null) _callback(answer.win, answer.lose);
        }, _touch_blocking: false);
    }
}
