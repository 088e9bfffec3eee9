using System.Numerics;
using GameLib.Avatar;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A game character, who stays at one place of the street for the whole visit.</summary>
public sealed class StarSquareNpc(EStarSquareNpcType type, int section, float x) : Component
{
    private AvatarSetupFrame frame = null!;

    public EStarSquareNpcType Type => type;

    public int Section => section;

    public float X => x;

    /// <summary>The size, compared to players.</summary>
    public float Scale { get; init; } = 1;

    /// <inheritdoc cref="StreetPlate.HeightOf"/>
    public float NameHeight => StreetPlate.HeightOf(frame);

    /// <summary>A position above the character's feet.</summary>
    public Vector3 Above(float height) => Object.Position + new Vector3(0, height, 0);

    public void Dress<T>(SAvatarInfo record) where T : MainController, new()
    {
        frame.SetAsync<T>(record, "AVATAR");
        frame.avatar_!.Object.GetOrAdd<AvatarShadow>().Lean = StreetScenery.FloorLean;
    }

    /// <summary>The name above the head, in colours that no player has.</summary>
    public void ShowName(SAvatarInfo record)
    {
        frame.CreateGrade(record, StreetPlate.Height * Scale, StreetPlate.Scale * Scale, "AVATAR");
        if (frame.avatarGrade_ is not { } plate) return;
        plate.Show(_grade: true, _level: false, _mark: false);
        plate.SetNpcNicknameColor(Colour.Parse("#FFE34A"));
        plate.SetOutlineColor(Colour.Parse("#B0102A"));
        ShowPlate(Object.IsVisible);
    }

    public void PlayAnimation() => frame.PlayOnceAnim();

    protected override void OnAttach()
    {
        Object.LocalPosition = new Vector3(x, 0.1f, 1);
        frame = new SceneObject("Npc", Object) { LocalScale = new Vector3(StarSquareAvatarState.Size * Scale), LocalTurn = MAvatar.Turned(StarSquarePlayerAvatar.ToViewer) }.Add<AvatarSetupFrame>();
    }

    // Nameplates stand in the scene by themselves.
    protected override void OnShow() => ShowPlate(true);

    protected override void OnHide() => ShowPlate(false);

    private void ShowPlate(bool isShown) => frame?.avatarGrade_?.isShowAvatarGradeUI = isShown;
}
