namespace GameLib.Wire;

/// <summary>A package: 1 on sale, 0 sold out, -1 not offered; when its period ends, if it was bought in it (-1 for never); and how often that was.</summary>
public record struct SInAppProduct(int pid, int state, long nextTs, int pCnt)
{
    public override readonly string ToString() => $"SInAppProduct - pid : {pid}, state : {state}, nextTs : {nextTs}, pCnt : {pCnt}";
}
