using System.Numerics;
using GameLib.Foundation;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>Lends out the effects of the puzzle and takes finished ones back. Unknown effects give null.</summary>
public sealed class FxManager : SingleComponent<FxManager>, IUpdated
{
    /// <summary>The share of idle effects that outlives a play.</summary>
    private const float KeptShare = 0.3f;

    /// <summary>The blows between players, which are drawn over the HUD because they begin or end at the players' places there.</summary>
    private static readonly EFxType[] blows =
        [EFxType.Fx_Pzl_Player_Attack_Fire, EFxType.Fx_Pzl_BR_Other_Attack_Fire, EFxType.Fx_Pzl_BR_Other_Attack_Hit, EFxType.Fx_Pzl_Impediment_Blow];

    private static readonly Vector4 faint = new(1, 1, 1, 0.25f);

    private readonly Dictionary<EFxType, FxPool> pools = [];
    private readonly Dictionary<string, FxPool> lookup_ = [];
    private readonly List<FxBeh> rented = [];

    public IReadOnlyList<FxBeh> rentedFxs => rented;

    /// <summary>The drawing order of what flies over the HUD.</summary>
    public int OrderOverHud { get; set; }

    public FxBeh? Rent(EFxType _type, Vector3 _pos, Quaternion? _rot = null, SceneObject? _parent = null) =>
        pools.TryGetValue(_type, out var pool) ? Rent(pool, _pos, _rot, _parent) : null;

    public FxBeh? Rent(string fx_name, Vector3 _pos, Quaternion? _rot = null, SceneObject? _parent = null) =>
        lookup_.TryGetValue(fx_name, out var pool) ? Rent(pool, _pos, _rot, _parent) : null;

    /// <summary>Takes an effect back; one that isn't out is left alone.</summary>
    public void Return(IEffect? _fx)
    {
        if (_fx is FxBeh effect && rented.Remove(effect)) pools[effect.fxType].Return(effect);
    }

    public void ReturnAll(bool _pool_shrink)
    {
        while (rented.Count > 0) Return(rented[^1]);
        if (!_pool_shrink) return;
        foreach (var pool in pools.Values) pool.Shrink(KeptShare);
    }

    public void Update()
    {
        for (var i = rented.Count - 1; i >= 0; i--)
        {
            var effect = rented[i];
            // An effect hidden by its renter is still in use; one below a hidden block is finished.
            if (!effect.IsAlive) rented.RemoveAt(i);
            else if (effect.IsOver && effect.Object.IsShown) Return(effect);
        }
    }

    protected override void OnFirstWake()
    {
        foreach (var (name, recipe) in FxArt.LoadRecipes())
        {
            if (!Enum.TryParse<EFxType>(name, out var type)) continue;
            var pool = new FxPool(type, recipe, new SceneObject($"Pool <{name}>", Object));
            pools.Add(type, pool);
            lookup_.Add(name, pool);
        }
    }

    protected override void OnStart() =>
        PzlBoardManager.instance.OnTileHitAsObservable().Subscribe(this, static (hit, manager) => manager.ShowHit(hit)).AddTo(this);

    private void ShowHit(TileHitInfo hit)
    {
        if (hit.tile == null) return;
        var isMatch = hit.hitSrcData.hitType == HitType.FromMatching;
        Rent(isMatch ? EFxType.Fx_Pzl_TileHit_Blk_Light : EFxType.Fx_Pzl_TileHit_Bomb_Light, hit.tile.Object.Position);
    }

    private FxBeh Rent(FxPool pool, Vector3 place, Quaternion? turn, SceneObject? parent)
    {
        var effect = pool.Rent();
        rented.Add(effect);
        effect.Object.Position = place;
        effect.Object.LocalTurn = turn ?? Quaternion.Identity;
        effect.Object.LocalScale = Vector3.One;
        effect.Spare(World.Single<EyeCare>());
        if (parent != null) effect.Object.SetParent(parent, true);
        if (OrderOverHud > 0 && blows.Contains(effect.fxType))
        {
            var group = effect.Object.Get<DrawGroup>()!;
            (group.Layers, group.Order) = (PuzzleLayers.Hud, OrderOverHud);
            // Blows in a battle royal are faint, since up to twelve of them a second fly over the fighters' faces.
            if (effect.fxType is EFxType.Fx_Pzl_BR_Other_Attack_Fire or EFxType.Fx_Pzl_BR_Other_Attack_Hit) group.Tint = faint;
        }
        return effect;
    }
}
