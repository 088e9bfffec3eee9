using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The praise that is called out when a turn has gone well.</summary>
public partial class UIPuzzleCommonHud
{
    /// <summary>The width between the player's skill and the board.</summary>
    public const float CallWidth = 300;

    private Shout comboNiceFx = null!, comboAmazingFx = null!, comboWonderfulFx = null!, comboUnbelieveableFx = null!;
    private Shout comboGreatFx = null!, comboPerfectFx = null!;
    private GainText comboScoreText = null!;
    private readonly List<UiPart> calls = [];
    private UiBox rating = null!, callPlace = null!;

    /// <summary>Calls out words over the board one at a time. Everything that has something to say there uses it.</summary>
    public Announcer announcer { get; private set; } = null!;

    /// <summary>Adds a call below the dancers and their names, not over the board: play goes on, and the player has to see all blocks to find a move.</summary>
    public T AddCall<T>(T call) where T : UiPart
    {
        calls.Add(call);
        return callPlace.AddPart(call).At(0, 0);
    }

    /// <summary>Says that no move is left, until the new deal is announced in the same place.</summary>
    public BannerCall AddFreezeCall() => boardCenterPos.AddPart(new BannerCall("icon_lock", "SYS_TEXT_PUZZLE_FREEZE", seconds: 1.75f));

    /// <summary>Hides a turn's points while a call is shown in the same place. During dance time they stand beside the score and can stay.</summary>
    public void LateUpdate() =>
        rating.Group().Opacity = rating.Offset == default && calls.Exists(static call => call.Object.IsShown) ? 0 : 1;

    public void ShowCombScoreText() => comboScoreText.Show(PuzzleManager.instance.getScore);

    /// <summary>Ends all praise, and cancels the last turn's rating if it hasn't appeared yet.</summary>
    public void EndPraise()
    {
        rating.Object.CancelTweens();
        announcer.Hush();
    }

    private void AddComboCalls()
    {
        // Praise with a voice appears over the board. A turn's points, and then its rating, appear below the dancer's feet.
        comboNiceFx = AddPraise("word_nice");
        comboAmazingFx = AddPraise("word_amazing");
        comboWonderfulFx = AddPraise("word_wonderful");
        comboUnbelieveableFx = AddPraise("word_unbelievable");
        dancerPlace = AddDancerColumn(this, "Rating");
        rating = dancerPlace.AddBox("Turn").Fill();
        callPlace = dancerPlace.AddBox("Calls").At(Anchor.Bottom, belowNames.X, belowNames.Y).Size(CallWidth, 92);
        comboGreatFx = AddRating("word_great");
        comboPerfectFx = AddRating("word_perfect");
        comboScoreText = rating.AddPart(new GainText()).At(70, -300);
        dancerPlace.AddPart(new UIDanceTime()).At(110, 268).CalledBy(announcer, boardCenterPos);
        skillPannel = AddCall(new SkillAnnouncement());

        Shout AddPraise(string word) => boardCenterPos.AddPart(new Shout(word, 0.9f));

        Shout AddRating(string word) => rating.AddPart(new Shout(word, 0.55f, "note")).At(70, -300);
    }

    private void FollowCombos()
    {
        var play = PuzzleManager.instance;
        Rate(play.danceRecord.perfect, comboPerfectFx);
        Rate(play.danceRecord.great, comboGreatFx);
        play.comboCnt.Where(static combo => combo == 0).Subscribe(this, static (_, hud) => hud.Praise(PuzzleManager.instance.lastComboCnt)).AddTo(this);
    }

    private void Rate(Observable<int> turns, Shout call) => turns.Where(static count => count > 0).Subscribe((this, call), static (_, rating) =>
    {
        var (hud, call) = rating;
        hud.ShowCombScoreText();
        // The rating follows the points, since both are shown in the same place.
        hud.rating.Object.After(GainText.Seconds, () => hud.announcer.Rate(call));
    }).AddTo(this);

    private void Praise(int combo)
    {
        var (call, voice) = combo switch
        {
            >= 15 => (comboUnbelieveableFx, ESOUND_EFFECT.ingame_voice_unbelievable),
            >= 11 => (comboWonderfulFx, ESOUND_EFFECT.ingame_voice_wonderful),
            >= 7 => (comboAmazingFx, ESOUND_EFFECT.ingame_voice_amazing),
            >= 4 => (comboNiceFx, ESOUND_EFFECT.ingame_voice_nice),
            _ => (null, default),
        };
        if (call != null) announcer.Call(call, voice);
    }
}
