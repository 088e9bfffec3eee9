/*
 * Shows one dancer on a stand of ContestVoteStyle, first with a vote button and then with a place
 * and a rating. Set loads an entry and hides the result, Offer tints the heart for the place that
 * is next, and SetRank gives the place. Ranker shows an entry with its result at once. While
 * btnVote is up, touches call the style's SetVote; once Show hides it, they reach the dancer and
 * click the style's fullBtn. Places count from 0 here, medals from 1.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Competition;

/// <summary>A dancer among the three who are judged. Touching the dancer is the vote.</summary>
public sealed class ContestVoteStyleParticipant(ContestVoteStyle style) : UiPart
{
    private DancerView avatar = null!;
    private Image light = null!, chosen = null!, heart = null!;
    private ContestMedal imgRank = null!;
    private UiBox result = null!, choice = null!;
    private Label txtRating = null!;
    private Gauge imgStarGuage = null!;
    private Button btnInfoView = null!;

    public SContestEntry mInfo { get; private set; } = new();

    /// <summary>Whether the player has given this dancer a place.</summary>
    public bool isVoteComplte { get; private set; }

    public Button btnVote { get; private set; } = null!;

    /// <summary>
    /// Null when the frame has no grade; the style then passes over this dancer when it levels the
    /// names.
    /// </summary>
    public GAvatarGrade? Plate => avatar.Window.Frame.avatarGrade_?.grade;

    public void Set(SContestEntry _entry)
    {
        (mInfo, isVoteComplte) = (_entry, false);
        result.Hidden();
        chosen.Hidden();
        imgStarGuage.Share = 0;
        btnVote.Shown(true);
        light.Opacity(0.28f);
        avatar.Show<ContestController>(_entry.Named);
        avatar.Pose(_entry.Named);
        // The grade is out of sight until Show turns it on together with the result.
        avatar.Window.Frame.avatarGrade_?.isShowAvatarGradeUI = false;
    }

    /// <summary>Colours the heart like the medal that it gives.</summary>
    public void Offer(int _place) => heart.Tint(RankingLook.MedalOf(_place + 1) ?? Vector4.One);

    /// <summary>Gives the dancer a place, and shows how that changes their rating.</summary>
    public void SetRank(float _rating, int _place)
    {
        isVoteComplte = true;
        // Counts the player's points as one more vote: a rating of 4 from 9 votes becomes (4 * 9 +
        // 5) / 10 = 4.1 with a first place, and without earlier votes it is the points alone. An
        // entry with a negative sn keeps its rating. The new value is only shown; mInfo stays as
        // it was.
        var shown = mInfo.sn < 0 ? mInfo.rating : (mInfo.rating * mInfo.voteCnt + _rating) / (mInfo.voteCnt + 1);
        // Rounded to two decimals, so 4.1333 becomes 4.13.
        Show(MathF.Round(shown * 100) / 100, _place);
        choice.Shown(true);
        imgRank.Set(_place + 1);
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_mark);
        // Ends at 0.85, the scale that Build gives the medal.
        imgRank.Scale(1.6f).Object.ScaleTo(0.85f, CommonModulesInstance.tweenTime).Ease(Ease.OutBack);
    }

    public void Ranker(SContestEntry _entry, int _place)
    {
        // Set must come first: it hides the result and brings up the vote button, which Show then
        // reverses.
        Set(_entry);
        Show(MathF.Round(_entry.rating * 100) / 100, _place);
        // The player has chosen nothing here; SetRank shows this label again.
        choice.Hidden();
    }

    protected override void Build()
    {
        // The card reaches up far enough to surround the name.
        var card = this.AddBox("Card").Fill(new Margins(0, -58, 0, 0));
        card.AddImage("panel_card").Untouchable().Fill().Opacity(0.55f);
        chosen = card.AddImage("panel_card_selected").Untouchable().Fill().Opacity(0.75f).Hidden();
        light = this.AddImage("glow").Untouchable().At(0, 30).Size(480, 620).Tint(Colour.Parse("#FFC3EA"));
        avatar = this.AddPart(new DancerView()).Fill(new Margins(-20, -34, -20, 72));
        avatar.Window.Clicks.Subscribe(_ => style.fullBtn.Click());
        // Added after the dancer, so it takes the touches while it is shown. It reads mInfo at the
        // tap, as the entry changes with each round.
        btnVote = this.AddButton().Fill().OnTap(() => style.SetVote(mInfo.sn), ESOUND_EFFECT.contest_user_choice, 30);
        btnVote.IsSpringy = false;
        var ground = btnVote.AddImage("button_primary").Untouchable().At(Anchor.Bottom, 0, 14).Size(210, 70);
        heart = ground.AddImage("icon_heart").Untouchable().At(0, 4).Size(44, 44);

        result = this.AddBox("Result").Fill();
        // The medal is the player's, the stars are everybody's.
        choice = result.AddImage("panel_counter").Untouchable().At(Anchor.Top, 0, 78).Size(166, 42).Box;
        choice.AddLabel("", Styles.Heading with { Size = 20 }).Fill(new Margins(58, 2, 14, 4)).Say("contest_my_choice").MinSize = 12;
        imgRank = choice.AddPart(new ContestMedal()).At(Anchor.Left, -8, 2).Scale(0.85f);
        var score = result.AddWell().Along(Edge.Bottom, 62, new Margins(14, 0, 92, 14));
        // Lets touches on the score through to the dancer behind it.
        score.Group().BlocksPointer = false;
        score.AddImage("star_small_on").Untouchable().At(Anchor.Left, 12, 0).Size(34, 34);
        score.AddLabel("", Styles.Small with { Size = 18 }).At(Anchor.Left, 48, 0).Size(46, 30).Say("contest_average").MinSize = 10;
        imgStarGuage = score.AddPart(new Gauge("amber") { GlideSeconds = 0.9f }).Fill(new Margins(100, 17, 74, 17));
        txtRating = score.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Right).At(Anchor.Right, -14, 0).Size(66, 36);
        txtRating.MinSize = 13;
        btnInfoView = result.AddIconButton("info").At(Anchor.BottomRight, -16, 12).Size(66, 66).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(mInfo.sn), rest: 30);
    }

    private void Show(float rating, int place)
    {
        btnVote.Hidden();
        result.Shown(true);
        chosen.Shown(place == 0);
        light.Opacity(place == 0 ? 0.75f : 0.28f);
        txtRating.Text = ContestStars.Text(rating);
        imgStarGuage.Share = rating / ContestStars.Most;
        btnInfoView.IsInteractable = mInfo.sn >= 0;
        avatar.Window.Frame.avatarGrade_?.isShowAvatarGradeUI = true;
    }
}
