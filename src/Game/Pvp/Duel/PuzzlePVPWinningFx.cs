/*
 * Plays a short dance scene beside the board that shows who is ahead. DuelGamePresenter calls
 * Prepare at the start and Show at certain seconds left. Show binds the two avatars to the film's
 * front and back places, and the scene stays visible until the film stops. End, registered in
 * Build, then hides the set and the name plate and resets the avatars.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>Shows beside the board who leads a duel: the leader dances in front, the other one sulks behind.</summary>
public sealed class PuzzlePVPWinningFx : UiPart
{
    private const int Ways = 3;

    private FilmSet set = null!;
    private Label txtWinnerNickname = null!;

    public required PuzzleFxLoader fxLoader_ { get; init; }

    /// <summary>
    /// Reaches through the set, so it can be used only after Build has created that.
    /// </summary>
    private TimelinePlayer timeline => set.Film;

    /// <summary>Builds the set before it is needed.</summary>
    public void Prepare()
    {
        if (fxLoader_.GetTimeline(EPuzzleFxType.BattleWinning) != null) set.Prepare();
    }

    /// <param name="_winner">The player who leads.</param>
    /// <param name="_loser">The player who is behind.</param>
    public void Show(long _winner, long _loser)
    {
        var isPlayer = OtherInfo.IsPlayerSn(_winner);
        // All checks come before the first change, so a missing film or avatar leaves the screen
        // as it was. A call during a running film is dropped, not queued.
        if (timeline.IsPlaying || fxLoader_.GetTimeline(EPuzzleFxType.BattleWinning) is not { } film
            || fxLoader_.GetPlayerAvatar<PuzzleWinningFxController>("AVATAR") is not { } player
            || fxLoader_.GetOtherAvatar<PuzzleWinningFxController>("AVATAR") is not { } other)
        {
            return;
        }
        txtWinnerNickname.Text = OtherInfo.instance.GetDirectOtherInfo(_winner).avatar.nick;
        fxLoader_.SetAvatarPivotActive(true);
        set.Show(true);
        Object.IsShown = true;
        timeline.Timeline = film;
        // The leader comes first, whoever it is: if the opponent leads, first is other and second
        // is player. Binding anew each time matters, as the lead may change between 50 and 20
        // seconds.
        var (first, second) = isPlayer ? (player, other) : (other, player);
        timeline.Bind(PuzzleFxLoader.FORWARD_AVATAR_OBJECT_NAME, first.Avatar.Object.Parent).Bind(PuzzleFxLoader.BACK_AVATAR_OBJECT_NAME, second.Avatar.Object.Parent);
        Pose(first.Controller, "winning");
        Pose(second.Controller, "losing");
        SoundManager.PlayOneShot(isPlayer ? ESOUND_EFFECT.ingame_1vs1_dance_1st : ESOUND_EFFECT.ingame_1vs1_dance_2nd);
        timeline.Play();
    }

    /// <summary>Ends it, for the result to be shown.</summary>
    public void ForceStop()
    {
        // Hides nothing itself; that is left to End, the film's stop callback.
        if (timeline.IsPlaying) timeline.Stop();
    }

    protected override void Build()
    {
        set = new SceneObject("WinningSet", null, false).Add(new FilmSet { Model = "set_dance_time", CameraDepth = -1.5f, IsBesideBoard = true });
        // Must follow the line above, since timeline is read from set.
        timeline.OnStop(End);
        var plate = this.AddImage("banner_title").Untouchable().At(Anchor.BottomLeft, 26, 150).Size(380, 84);
        plate.AddImage("icon_crown").Untouchable().At(Anchor.Left, 24, 2).Size(46, 46).Tint(Colour.Parse("#FFD66B"));
        txtWinnerNickname = plate.AddLabel("", Styles.Gold with { Size = 32 }).Fill(new Margins(78, 0, 30, 4)).AsName();
        Object.IsShown = false;
    }

    private void Pose(PuzzleWinningFxController dancer, string mood)
    {
        dancer.PlayOnceAnim(World.LooksRandom.Next(Ways));
        dancer.PlayOnceAnim(mood);
    }

    private void End()
    {
        set.Show(false);
        Object.IsShown = false;
        fxLoader_.InitAvatar();
    }
}
