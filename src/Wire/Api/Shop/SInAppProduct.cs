namespace GameLib.Wire;

/// <summary>A package: 1 on sale, 0 sold out until a time (-1 for good), -1 not offered; and how often it was bought in its period.</summary>
public record struct SInAppProduct(int pid, int state, long nextTs, int pCnt)
{
    public override readonly string ToString() => $"SInAppProduct - pid : {pid}, state : {state}, nextTs : {nextTs}, pCnt : {pCnt}";
}
