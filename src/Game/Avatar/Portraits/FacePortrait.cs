using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Somebody's face: put together from icons at first, until the photograph has been taken.</summary>
public sealed class FacePortrait : UiPart
{
    private SimpleProfileGenerator icons = null!;
    private Image photograph = null!;
    private SAvatarInfo shown;

    /// <summary>Whether the portrait lies in a ring, which cuts off its corners.</summary>
    public bool IsRound { get; init; }

    public void Set(SAvatarInfo who)
    {
        shown = who;
        photograph.Picture = null;
        icons.SetProfile(who);
        icons.Shown(true);
        InstantProfileGenerator.ProfileCapture(EProfileType.FaceProfile, who, picture =>
        {
            if (!IsAlive || picture == null || !shown.Equals(who)) return;
            photograph.Picture = picture;
            icons.Hidden();
        });
    }

    protected override void Build()
    {
        if (IsRound) Object.Add(new ClipBox { Shape = World.Single<Skin>().Picture("shape_round") });
        icons = this.AddPart(new SimpleProfileGenerator()).Fill();
        photograph = this.AddImage(null, "Photograph").Untouchable().Fill();
    }
}
