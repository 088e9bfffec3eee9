using System.Numerics;
using GameLib.Foundation;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Plaza;

/// <summary>The panel at another player: a button to ask for a heart, their info, their mood, and their comment.</summary>
public sealed class StarSquareAvatarUI(StarSquareOtherAvatar avatar, StarSquareMainUI main) : UiPart, ILateUpdated
{
    /// <summary>All in seconds.</summary>
    private const float FoldTime = 0.15f, Staying = 4;

    private const float Thanking = 3;

    /// <summary>How far the mood is from the middle of the face, and how near the player, in units of the street, stands in its way.</summary>
    private const float BesideFace = 92, InTheWay = 4.2f;

    /// <summary>How wide a comment may be, what its panel needs beside the text, and how far it stays from the window's edges.</summary>
    private const float LeastTalk = 210, MostTalk = 330, BesideText = 44, Margin = 8;

    private Button heartBtn = null!, infoBtn = null!;
    private Image heartEffect = null!, tail = null!;
    private UiBox talkPanel = null!;
    private UIFlowText txtNickname = null!;
    private Label txtComment = null!;
    private UIStateEmoticon emoticon = null!;

    /// <summary>Whether the buttons hang to the left of the dancer.</summary>
    public bool IsLeft { private get; set; }

    /// <summary>Shows who stands there now.</summary>
    public void SetAvatarUI()
    {
        foreach (var passing in (ReadOnlySpan<UiBox>)[talkPanel, heartEffect.Box])
        {
            passing.Object.CancelTweens();
            passing.Hidden();
        }
        emoticon.Set(avatar.mineInfo.avatar.e);
        ShowHeart();
    }

    /// <summary>Shows the player's comment.</summary>
    public void ShowComment()
    {
        if (talkPanel.Object.IsShown) return;
        var info = avatar.mineInfo;
        var comment = StarSquareManager.instance!.GetOtherUserComment(info.sn).AsOneLine();
        txtComment.Text = comment.Length > 0 ? comment : LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAR_SQUARE_DEFAULT_COMMENT");
        talkPanel.Width(Math.Clamp(txtComment.PreferredWidth + BesideText, LeastTalk, MostTalk)).Shown(true);
        txtNickname.Set(info.avatar.nick, false);
        talkPanel.Object.LocalScale = new Vector3(1, 0, 1);
        talkPanel.Object.ScaleTo(Vector3.One, FoldTime).Ease(Ease.OutBack)
            .OnEnd(() => talkPanel.Object.ScaleTo(new Vector3(1, 0, 1), FoldTime).Delay(Staying).Ease(Ease.InBack).OnEnd(() => talkPanel.Hidden()));
    }

    public void LateUpdate()
    {
        var street = StarSquareManager.instance!;
        Box.Offset = street.eye.OnCanvas(avatar.Face, main.Box);
        var way = street.playerAvatar.X - avatar.Object.LocalPosition.X;
        var isOut = MathF.Abs(Box.Offset.X) > main.Box.Width / 2;
        var aside = ButtonSides.Aside * street.eye.UnitOn(main.Box);
        // Who is beyond the window's edge takes them along.
        var side = isOut ? MathF.CopySign(aside, Box.Offset.X) : IsLeft ? -aside : aside;
        if (infoBtn.Box.Offset.X != side)
        {
            heartBtn.At(side, -40);
            infoBtn.At(side, -98);
        }
        var face = isOut ? MathF.CopySign(BesideFace, Box.Offset.X) : way is < 0 and > -InTheWay ? BesideFace : -BesideFace;
        if (emoticon.Box.Offset.X != face) emoticon.At(face, 20);
        avatar.Comment = talkPanel.Object.IsShown ? KeepInWindow(street.eye) : null;
    }

    protected override void Build()
    {
        this.Size(250, 330);
        // A tap on the head shows the player's comment.
        this.AddTouchArea().Size(90, 90).At(0, -10).Clicks.Subscribe(_ => ShowComment());
        heartBtn = this.AddButton().Named("Heart").Size(60, 60).OnTap(HeartRequest);
        heartBtn.AddImage("button_round").Untouchable().Fill();
        heartBtn.AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false), "Sign").Untouchable().Fill(11);
        infoBtn = this.AddIconButton("info").Named("Info").Size(46, 46).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(avatar.mineInfo.sn), rest: 30);
        emoticon = this.AddPart(new UIStateEmoticon(hasText: false)).At(-BesideFace, 20);
        heartEffect = this.AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, _is_obtain: false), "Thanks").Untouchable().Size(54, 54).At(0, 150).Hidden();

        // It takes the place of the nameplate, whose name it repeats, and stays below the ways to the vendor and the boss.
        talkPanel = this.AddBox("Talk").At(Anchor.Top, 0, 14).Size(MostTalk, 104).Pivot(0.5f, 0).Hidden();
        talkPanel.AddImage("panel_tooltip").Untouchable().Fill();
        tail = talkPanel.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -20).Size(36, 26);
        txtNickname = talkPanel.AddPart(new UIFlowText(Styles.Body with { Size = 18, Colour = Colour.Parse("#B02A7A") })).Along(Edge.Top, 26, new Margins(18, 8, 18, 0));
        txtComment = talkPanel.AddLabel("", Styles.Body with { Size = 21, Colour = Colour.Parse("#3A1C70") }).Fill(new Margins(18, 34, 18, 10));
        txtComment.MinSize = 11;
        main.hearts.isHeartRequest.Subscribe(_ => ShowHeart()).AddTo(this);
    }

    /// <summary>The tail still points at who speaks, and whoever leaves the window takes the comment along.</summary>
    /// <returns>Where on the street it hangs, and half of its width there.</returns>
    private (float X, float Half) KeepInWindow(StreetEye eye)
    {
        var (x, edge, half) = (Box.Offset.X, main.Box.Width / 2, talkPanel.Width / 2);
        var reach = MathF.Max(0, edge - half - Margin);
        var shift = Math.Clamp(x, -reach, reach) - Math.Clamp(x, -edge, edge);
        if (talkPanel.Offset.X != shift)
        {
            talkPanel.Offset = talkPanel.Offset with { X = shift };
            tail.Box.Offset = tail.Box.Offset with { X = Math.Clamp(-shift, -half * 0.8f, half * 0.8f) };
        }
        var unit = eye.UnitOn(main.Box);
        return (eye.X + (x + shift) / unit, half / unit);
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
