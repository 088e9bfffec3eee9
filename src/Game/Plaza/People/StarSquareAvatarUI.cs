using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Plaza;

/// <summary>Everything above another player's head: the name, marks and mood, and a heart to ask for. For some seconds a comment takes its place.</summary>
public sealed class StarSquareAvatarUI(StarSquareOtherAvatar avatar, StarSquareMainUI main) : UiPart
{
    private const float FoldSeconds = 0.15f, StaySeconds = 4;

    private const float Thanking = 3;

    /// <summary>The smallest width of a comment.</summary>
    private const float LeastTalk = 190;

    /// <summary>The largest width of a comment.</summary>
    private const float MostTalk = 280;

    /// <summary>How much wider than its text the panel of a comment is.</summary>
    private const float BesideText = 44;

    private const float HalfHead = 66, HeadHeight = 110;

    /// <summary>How high above the head a comment hangs, so that there is room for its tail.</summary>
    private const float Tail = 18;

    private UiBox above = null!, talkPanel = null!;
    private StreetPlate plate = null!;
    private LevelBadge_UI level = null!;
    private FashionMark_UI fashion = null!;
    private MasterTokenMark master = null!;
    private UIStateEmoticon emoticon = null!;
    private Button heartBtn = null!;
    private Image heartEffect = null!, tail = null!;
    private UIFlowText txtNickname = null!;
    private Label txtComment = null!;

    /// <summary>The size of the nameplate, or of the comment while it takes the plate's place.</summary>
    public Vector2 Extent => talkPanel.Object.IsShown ? talkPanel.Size + new Vector2(0, Tail) : plate.Ground.Box.Size;

    /// <summary>Where the player's head is on the screen.</summary>
    public Rect Head => new(Box.Offset - new Vector2(HalfHead, HeadHeight), new Vector2(2 * HalfHead, HeadHeight));

    /// <summary>Where the nameplate or the comment lies on the screen.</summary>
    public Rect Area => new(Box.Offset + new Vector2(above.Offset.X - Extent.X / 2, 0), Extent);

    /// <summary>Shows who stands there now.</summary>
    public void SetAvatarUI()
    {
        foreach (var passing in (ReadOnlySpan<UiBox>)[talkPanel, heartEffect.Box])
        {
            passing.Object.CancelTweens();
            passing.Hidden();
        }
        var info = avatar.mineInfo.avatar;
        plate.Shown(true).Set(info);
        level.Set(LevelDataTable.GetUserLevelFromExp(info.exp));
        fashion.Set(info.fp);
        master.Shown(info.m != 0).Set(info.m);
        emoticon.Set(info.e);
        ShowHeart();
    }

    /// <summary>Shows the player's comment.</summary>
    public void ShowComment()
    {
        if (talkPanel.Object.IsShown) return;
        var info = avatar.mineInfo;
        var comment = StarSquareManager.instance!.GetOtherUserComment(info.sn).AsOneLine();
        txtComment.Text = comment.Length > 0 ? comment : LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAR_SQUARE_DEFAULT_COMMENT");
        talkPanel.Width(MathF.Max(LeastTalk, txtComment.WidthWithin(MostTalk - BesideText) + BesideText)).Shown(true);
        plate.Hidden();
        txtNickname.Set(info.avatar.nick, false);
        talkPanel.Object.LocalScale = new Vector3(1, 0, 1);
        talkPanel.Object.ScaleTo(Vector3.One, FoldSeconds).Ease(Ease.OutBack)
            .OnEnd(() => talkPanel.Object.ScaleTo(new Vector3(1, 0, 1), FoldSeconds).Delay(StaySeconds).Ease(Ease.InBack).OnEnd(() =>
            {
                talkPanel.Hidden();
                plate.Shown(true);
            }));
    }

    /// <summary>Places the nameplate or the comment above the player's head.</summary>
    /// <param name="head">The top of the player's head on the screen.</param>
    /// <param name="middle">The middle of the plate from left to right. It may lie beside the head, so that plates don't cover each other.</param>
    public void Hang(Vector2 head, float middle)
    {
        Box.Offset = head;
        var shift = middle - head.X;
        if (above.Offset.X == shift) return;
        above.Offset = new Vector2(shift, 0);
        plate.PointAt(-shift);
        tail.At(Anchor.Bottom, Math.Clamp(-shift, -talkPanel.Width * 0.4f, talkPanel.Width * 0.4f), -20);
    }

    protected override void Build()
    {
        this.Size(0, 0);
        // A tap on the head shows the player's comment.
        this.AddTouchArea().Size(90, HeadHeight).At(0, -HeadHeight / 2).Clicks.Subscribe(_ => ShowComment());
        above = this.AddBox("Above").Size(0, 0);
        plate = above.AddPart(new StreetPlate());
        plate.Ground.IsTouchable = true;
        plate.Ground.Named("Info").Box.Object.Add(new Button()).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(avatar.mineInfo.sn), rest: 30);
        var marks = plate.Ground.AddRow(5, Anchor.Center).Height(44).Fit(width: true, height: false);
        level = marks.AddPart(new LevelBadge_UI()).Scale(0.42f).Size(32, 32);
        fashion = marks.AddPart(new FashionMark_UI()).Size(32, 32);
        master = marks.AddPart(new MasterTokenMark()).Size(32, 32);
        emoticon = marks.AddPart(new UIStateEmoticon(hasText: false)).Scale(0.75f).Size(33, 33);
        heartBtn = marks.AddButton().Named("Heart").Size(52, 44).OnTap(HeartRequest);
        heartBtn.AddImage("button_round").Untouchable().Size(46, 46);
        heartBtn.AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false), "Sign").Untouchable().Size(30, 30);
        heartEffect = marks.AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false), "Thanks").Untouchable().Size(36, 36).Hidden();
        // Takes the second click of a player who clicks twice on the heart. It would open the card of whoever gives it.
        heartEffect.AddTouchArea().Size(52, 44);

        talkPanel = above.AddBox("Talk").At(Anchor.Bottom, 0, Tail).Size(MostTalk, 88).Pivot(0.5f, 0).Hidden();
        // The panel takes touches, so that a player who was about to touch what it covers doesn't start to run.
        talkPanel.AddImage("panel_tooltip").Fill();
        tail = talkPanel.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -20).Size(36, 24);
        txtNickname = talkPanel.AddPart(new UIFlowText(Styles.Body with { Size = 17, Colour = Colour.Parse("#B02A7A") })).Along(Edge.Top, 24, new Margins(18, 7, 18, 0));
        txtComment = talkPanel.AddLabel("", Styles.Body with { Size = 20, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(18, 30, 18, 9));
        txtComment.MinSize = 11;
        main.hearts.isHeartRequest.Subscribe(_ => ShowHeart()).AddTo(this);
    }

    private void ShowHeart() => heartBtn.Shown(avatar.mineInfo.hReq == 1 && main.hearts.isHeartRequest.Value);

    private void HeartRequest()
    {
        var (asked, from) = (avatar.mineInfo, main.Box.ToLocal(new Vector2(heartBtn.Object.Position.X, heartBtn.Object.Position.Y)));
        heartBtn.Hidden();
        heartEffect.Shown(true).Throb(1.5f, 0.6f);
        heartEffect.Object.After(Thanking, () => heartEffect.Hidden());
        main.HeartRequest(asked, from);
    }
}
