namespace GameLib.LocalServer;

/// <summary>The fees and results of a duel.</summary>
internal sealed partial class DuelMatch
{
    private Dictionary<long, bool> vips = [];

    /// <summary>Takes the fees of both, or of neither.</summary>
    /// <param name="broke">The player who couldn't pay.</param>
    private bool TryPay(out long broke)
    {
        var payer = 0L;
        try
        {
            vips = World.Store.Transact(() =>
            {
                var found = new Dictionary<long, bool>();
                foreach (var side in sides)
                {
                    payer = side.Player;
                    var call = new Call(World, payer, "");
                    if (!IsFriendly) Stakes.Pay(call, side.Fee, Adverts.Duel);
                    call.ExpectReport(Counting.Daily);
                    if (call.IsVip()) found[payer] = true;
                }
                return found;
            });
            broke = 0;
            return true;
        }
        catch (Refusal)
        {
            broke = payer;
            return false;
        }
    }

    private void GiveBack() => World.Store.Transact(() =>
    {
        foreach (var side in sides) Stakes.GiveBack(new Call(World, side.Player, ""));
        return true;
    });

    private void Finish()
    {
        var ranks = sides.OrderBy(static side => side.HasGivenUp).ThenByDescending(static side => side.Score).ThenByDescending(static side => side.Result?.Perfect ?? 0).ToArray();
        var rows = World.Store.Transact(() => Array.ConvertAll(ranks, side => Book(side, side == ranks[0])));
        Enter(EDuelConnectState.PuzzleResult);
        TellAll(new AckPvpGameResult(rows));
    }

    private SPvpGameResultInfo Book(Duellist side, bool hasWon)
    {
        var call = new Call(World, side.Player, "");
        var earnings = IsFriendly || side == resident ? default : DuelEarnings.Book(call, hasWon, side.Fee != Stakes.Free);
        if (resident != null && side != resident) DuelSkill.Learn(call, hasWon);
        return new SPvpGameResultInfo(
            side.Player, (byte)(hasWon ? 1 : 2), side.Score, Count(side.Result?.Perfect), Count(side.Result?.Great), Count(side.Result?.Cool),
            earnings.Exp, earnings.BonusExp, earnings.Den, earnings.BonusDen, earnings.Points);

        static byte Count(ushort? turns) => (byte)Math.Min(turns ?? 0, byte.MaxValue);
    }
}
