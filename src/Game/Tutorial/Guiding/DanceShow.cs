/*
 * Performs a list of dances on one avatar, each under its name, until three seconds pass or Next
 * cuts it short. Build makes the avatar window and the title that Perform fills. Perform advances
 * only while its caller runs it as a routine, and Next just sets a flag that its wait reads.
 */
using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Tutorial;

/// <summary>The player's dancer performs new dances, one after the other.</summary>
public sealed class DanceShow : UiPart
{
    /// <summary>How long each dance is shown.</summary>
    private const float LengthSeconds = 3;

    private AvatarWindow dancer = null!;
    private Label title = null!;
    private bool isSeen;

    /// <summary>Goes on to the next dance.</summary>
    public void Next() => isSeen = true;

    public IEnumerator<Wait> Perform(IReadOnlyList<int> dances)
    {
        dancer.Frame.SetAsync<EventTowerController>(PlayerInfo.Instance.avatar.GetAvatarInfo(), "AVATAR");
        foreach (var dance in dances)
        {
            title.Text = LanguageDataTable.GetObjectLanguage(dance.ToString(CultureInfo.InvariantCulture));
            // Without a controller the motion is skipped, but the title and the wait go on.
            dancer.Frame.avatarController_?.PlayAvatarMotion(AvatarMotionDataTable.GetAvatarMotion(dance));
            // Cleared for each dance, so an earlier Next can't skip this one.
            isSeen = false;
            var end = World.Clock.Time + LengthSeconds;
            yield return Wait.Until(() => isSeen || World.Clock.Time > end);
        }
    }

    protected override void Build()
    {
        this.AddBlocker(0.75f);
        this.AddImage("rays").Untouchable().Size(1100, 1100).Opacity(0.35f);
        dancer = this.AddPart(new AvatarWindow()).At(0, 30).Size(620, 600);
        title = this.AddImage("banner_title").Untouchable().At(Anchor.Bottom, 0, 30).Size(460, 84).AddLabel("", Styles.Title with { Size = 32 }).Fill(new Margins(30, 0, 30, 8));
        title.MinSize = 16;
    }
}
