using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Darkness over a cell. Only a power block's shot lights it; until then nothing below moves or is hit.</summary>
public sealed class UnlitStageBlock : RestingBlock, IUnbreakable
{
    private const float LightingSeconds = 1.3f;
    private const float LitSeconds = 0.2f;

    public override void Init(WorldTile? _baseTile, Vector3 _init_pos)
    {
        base.Init(_baseTile, _init_pos);
        activeAction = LightUp();
    }

    private IEnumerator<Wait> LightUp()
    {
        Looks.Now.Show(EFxType.Fx_Pzl_StageTile_Lit, Object.Position);
        yield return Wait.Seconds(LightingSeconds);
        Vanish();
        baseTile?.PowerOn();
        yield return Wait.Seconds(LitSeconds);
    }
}
