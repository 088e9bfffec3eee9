using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Which method answers which path.</summary>
internal sealed class RequestTable
{
    private readonly Dictionary<string, Entry> entries = [];

    internal sealed record Entry(bool NeedsPlayer, bool OnlyReads, Func<Call, byte[], Reply> Answer);

    /// <summary>Adds a request of signed-in players.</summary>
    public RequestTable On<TReq, TAck>(Func<Call, TReq, TAck> answer) where TReq : FReq<TAck> where TAck : FAck => Add(answer, needsPlayer: true);

    /// <summary>Adds a request of signed-in players that writes nothing, so that it needn't wait for others.</summary>
    public RequestTable OnLook<TReq, TAck>(Func<Call, TReq, TAck> answer) where TReq : FReq<TAck> where TAck : FAck => Add(answer, needsPlayer: true, onlyReads: true);

    /// <summary>Adds a request that can be made without a sign-in.</summary>
    public RequestTable OnAnyone<TReq, TAck>(Func<Call, TReq, TAck> answer) where TReq : FReq<TAck> where TAck : FAck => Add(answer, needsPlayer: false);

    internal IEnumerable<Entry> All => entries.Values;

    internal Entry? Find(string path) => entries.GetValueOrDefault(path);

    private RequestTable Add<TReq, TAck>(Func<Call, TReq, TAck> answer, bool needsPlayer, bool onlyReads = false) where TReq : FReq<TAck> where TAck : FAck
    {
        entries.Add(FReq.PathOf(typeof(TReq)), new Entry(needsPlayer, onlyReads, (call, body) =>
        {
            var ack = answer(call, WireJson.Read<TReq>(body));
            return new Reply(ack.ErrCd, WireJson.Write(ack), call.Headers);
        }));
        return this;
    }
}
