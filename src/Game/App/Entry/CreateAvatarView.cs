namespace GameLib;

/// <summary>The new player's avatar on the stage, as it is chosen. Until avatars dance there, one of the dancers stands in.</summary>
public sealed class CreateAvatarView : UiPart
{
    private int look;

    public bool IsMale { get; private set; }

    /// <summary>The number of the skin, as the server keeps it.</summary>
    public int Skin { get; private set; }

    public void SetSex(bool isMale)
    {
        IsMale = isMale;
        Dress();
    }

    public void SetSkin(int skin) => Skin = skin;

    public void SetLook(int index)
    {
        look = index;
        Dress();
    }

    private void Dress() => World.Scenes.Active.Find("World")?.Get<StagePlace>()?.Dancer.Enter(look % 2 * 2 + (IsMale ? 1 : 0));
}
