namespace GameLib;

/// <summary>
/// The server's answers about puzzles. Money comes as the basic sum and the bonuses of motions and grade, experience
/// as the basic sum and its bonus. Bonus bombs come as counts of square, line, five-match and rainbow bombs.
/// </summary>
public static partial class FNetProtocol
{
    public static class PuzzleNormalStageClear
    {
        public sealed record Ack(
            int den, int denM, int denG, int exp, int expS, List<SObtain>? obtains, long masterAttainRank);
    }

    public static class PuzzleNormalStageFail
    {
        public sealed record Ack(int cnt, int price, int add, List<int>? bomb, int failExp, int adv, int sale);
    }

    public static class LicenseUpgradeStageFail
    {
        public sealed record Ack(int cnt, int price, int add, List<int>? bomb, int adv, int sale);
    }

    public static class PuzzleEventGameClear
    {
        public sealed record Ack(int den, int denM, int denG, int exp, List<SObtain>? obtains, List<int>? oneTime);
    }

    public static class PuzzleEventGameFail
    {
        public sealed record Ack(int cnt, int price, int add, List<int>? bomb, int failExp, int adv, int sale);
    }

    public static class MasterStageClear
    {
        public sealed record Ack(int den, int denM, int denG, int exp, int expS, List<SObtain>? obtains);
    }

    public static class MasterStageFail
    {
        public sealed record Ack(int cnt, int price, int time, int add, List<int>? bomb, int failExp, int adv, int sale);
    }
}
