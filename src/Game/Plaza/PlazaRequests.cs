using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Plaza;

/// <summary>The plaza: its people and its vendor.</summary>
public static class PlazaRequests
{
    extension(ANetManager)
    {
        /// <summary>Fetches the players on the street. The callback also runs after an error.</summary>
        public static void GetStreetPlayers(Action<GetStreetPlayers.Ack?> callback) => AskWithAllErrors(new GetStreetPlayers.Req(), (_, answer) => callback(answer));

        public static void GetHeartInfo(Action<GetHeartInfo.Ack?> callback) => AskWithAllErrors(new GetHeartInfo.Req(), (_, answer) => callback(answer));

        public static void StreetHeartReq(long sn, Action<StreetHeartReq.Ack?> callback) => Ask(new StreetHeartReq.Req(sn), (_, answer) => callback(answer));

        public static void HeartPointTrade(Action<int, HeartPointTrade.Ack?> callback) =>
            Ask(new HeartPointTrade.Req(), (code, answer) => callback(code, code == 0 ? answer : null));

        public static void StreetAdvHeart(Action<StreetAdvHeart.Ack?> callback) => Ask(new StreetAdvHeart.Req(), (_, answer) => callback(answer));

        /// <summary>Asks what the vendor sells. With 1 it asks for something new, which costs.</summary>
        public static void GetVendorProductInfo(int refresh, Action<int, VendorProductInfo.Ack?> callback) => AskWithAllErrors(new VendorProductInfo.Req(refresh), callback);

        public static void BuyVendorProduct(Action<int, List<SObtain>?> callback) =>
            AskWithAllErrors(new BuyVendorProduct.Req(), Obtains<BuyVendorProduct.Ack>(static answer => answer.obtains, callback));
    }
}
