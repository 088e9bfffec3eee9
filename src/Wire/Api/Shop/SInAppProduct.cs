namespace GameLib.Wire;

/// <summary>Whether the player can buy a package.</summary>
/// <param name="state">1 on sale, 0 sold out, -1 not offered.</param>
/// <param name="nextTs">When the package's period ends, if it was bought in it; -1 for never.</param>
/// <param name="pCnt">How often it was bought in the period.</param>
public record struct SInAppProduct(int pid, int state, long nextTs, int pCnt)
{
    public override readonly string ToString() => $"SInAppProduct - pid : {pid}, state : {state}, nextTs : {nextTs}, pCnt : {pCnt}";
}
