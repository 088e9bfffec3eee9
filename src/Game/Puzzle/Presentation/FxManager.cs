using System.Numerics;

namespace GameLib;

/// <summary>Lends out the effects of the puzzle. Whoever asks must do without an effect that there is not.</summary>
public sealed class FxManager : SingleComponent<FxManager>
{
    public FxBeh? Rent(EFxType type, Vector3 position, Quaternion? turn = null, SceneObject? parent = null) => null;

    public FxBeh? Rent(string name, Vector3 position, Quaternion? turn = null, SceneObject? parent = null) => null;

    public void Return(FxBeh? effect) { }

    public void ReturnAll(bool shrink) { }
}
