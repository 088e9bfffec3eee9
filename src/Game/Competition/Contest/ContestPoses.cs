/*
 * Offers five fixed poses and a sixth button for a motion of the player's own. Set swaps in the
 * poses of one kind of contest and chooses the first. A tap on a pose goes through Choose, while
 * the sixth button just calls OpenOwn, and the motion picked there comes back through ChooseOwn.
 * Both paths move the selection mark and report an id through Chosen.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The poses that an entry can take, and last a motion of the player's own.</summary>
public sealed class ContestPoses : UiPart
{
    private static readonly int[] style = [34099991, 34099992, 34099993, 34099994, 34099995];
    /// <summary>
    /// Needs as many poses as the other kind, because Build makes its buttons from the length of
    /// that one and Set fills them by index. The 0 has no motion to look up, so Set gives it the
    /// user icon.
    /// </summary>
    private static readonly int[] idealType = [0, 34099996, 34099997, 34099998, 34099999];

    private readonly List<(Image Select, Image Icon)> faces = [];
    private Image ownSelect = null!, ownIcon = null!;
    private int[] poses = style;

    /// <summary>Receives the id of each chosen motion.</summary>
    public required Action<int> Chosen { get; init; }

    /// <summary>Offers the player's own motions.</summary>
    public required Action OpenOwn { get; init; }

    /// <summary>Offers the poses of a kind of contest, with the first one chosen.</summary>
    public void Set(bool isStyle)
    {
        // Must change before Choose(0) below, which takes the id from this array: 34099991 for
        // style, 0 for ideal types.
        poses = isStyle ? style : idealType;
        for (var i = 0; i < faces.Count; i++)
            faces[i].Icon.Picture = poses[i] == 0 ? World.Single<Skin>().Picture("icon_user") : ResourcesLoader.GetMotionIcon(AvatarMotionDataTable.GetAvatarMotion(poses[i]).icon);
        ownIcon.Picture = World.Single<Skin>().Picture("icon_dance");
        Choose(0);
    }

    public void ChooseOwn(SAvatarMotion motion)
    {
        foreach (var face in faces) face.Select.Hidden();
        ownSelect.Shown(true);
        ownIcon.Picture = ResourcesLoader.GetMotionIcon(motion.icon);
        Chosen(motion.partsID);
    }

    protected override void Build()
    {
        this.AddLabel("", Styles.Heading with { Size = 22 }, Anchor.Left).Along(Edge.Top, 30, new Margins(2, 0, 0, 0)).Say("contest_pose");
        var row = this.AddRow(10).Along(Edge.Bottom, 98).Named("TutorialContestMotionPivot");
        for (var i = 0; i < style.Length; i++)
        {
            // A copy for each pass. The lambda would otherwise read the shared loop variable after
            // the loop, when it is 5 and past the last pose.
            var at = i;
            var face = Add(() => Choose(at));
            faces.Add((AddMark(face), AddIcon(face)));
        }
        var own = Add(OpenOwn).Named("EmotionBt");
        (ownSelect, ownIcon) = (AddMark(own), AddIcon(own));
        own.AddImage("icon_search").Untouchable().At(Anchor.BottomRight, 2, -2).Size(30, 30);

        Button Add(Action choose)
        {
            var face = row.AddButton().Size(96, 96).OnTap(choose, rest: 30);
            face.AddWell().Untouchable().Fill();
            return face;
        }

        static Image AddMark(Button face) => face.AddImage("panel_card_selected").Untouchable().Fill();

        static Image AddIcon(Button face)
        {
            var icon = face.AddImage(null, "Pose").Untouchable().Size(76, 76);
            icon.KeepsShape = true;
            return icon;
        }
    }

    private void Choose(int index)
    {
        for (var i = 0; i < faces.Count; i++) faces[i].Select.Shown(i == index);
        ownSelect.Hidden();
        Chosen(poses[index]);
    }
}
