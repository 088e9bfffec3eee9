/*
 * Shows one mail as a row of the inbox list and passes the player's taps on. Build lays the parts
 * out once, without content. ScrollCellIndex then fills them from the sorted list in PlayerInfo,
 * and can do so again for another mail, so a fill has to set or hide what the former mail left
 * behind. The buttons send nothing to the server themselves: they call the callbacks on the
 * player's mail, which MainUIInbox sets while it is open.
 */
using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Inbox;

/// <summary>A mail: who sent it, what it says and brings, and how long it stays.</summary>
public sealed class ItemInbox : UiPart
{
    public const float Height = 112;

    /// <summary>
    /// The grade shown for a mail with a race other than 0, and the heart value that reads "Free":
    /// 200 does, 199 and 201 appear as numbers.
    /// </summary>
    private const int GmGrade = 9, UnlimitedHeart = 200;

    /// <summary>
    /// Shared by the name and the mark behind it, so that both move together.
    /// </summary>
    private const float NameLeft = 46;

    /// <summary>
    /// The buttons read this when tapped, so they act on the mail of the latest fill.
    /// </summary>
    private SMailInfo mailInfo = new();
    private UiBox userInfo = null!, singleBtn = null!, doubleBtn = null!;
    private AGradeMark_UI grade = null!;
    private Image gmMark = null!, gmProfile = null!;
    private LevelBadge_UI level = null!;
    private SimpleProfileGenerator profile = null!;
    private UIItemPanel img_Gift = null!;
    private Label txtNickname = null!, txtExplain = null!, txt_LimitTime = null!, txt_GiftCount = null!;

    private static SMail Mail => PlayerInfo.Instance.mail;

    /// <summary>
    /// The mail is stored first, as ShowSender and ShowContent take it from the field.
    /// </summary>
    public void ScrollCellIndex(int _idx)
    {
        mailInfo = PlayerInfo.Instance.GetMailInfoSort(_idx);
        ShowSender();
        if (mailInfo.expireTs > 0)
        {
            txt_LimitTime.CountDownTo(mailInfo.expireTs, Mail.RemoveExpired, TimeText);
        }
        else
        {
            // The row may still be counting for its former mail, and that count would write over
            // the text set below.
            txt_LimitTime.StopCounting();
            txt_LimitTime.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_NO_TIME_LIMIT");
        }
        txtExplain.Text = TitleOf(mailInfo);
        ShowContent();
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        var portrait = this.AddWell().Untouchable().At(Anchor.Left, 16, 0).Size(84, 84);
        profile = portrait.AddPart(new SimpleProfileGenerator()).Fill(4);
        gmProfile = portrait.AddImage("icon_star").Untouchable().Size(58, 58).Tint(Colour.Parse("#FFD65A"));
        level = this.AddPart(new LevelBadge_UI()).At(Anchor.Left, 64, -28).Scale(0.46f);

        userInfo = this.AddBox("User").At(Anchor.TopLeft, 128, -12).Size(420, 40);
        grade = userInfo.AddPart(new AGradeMark_UI()).At(Anchor.Left, -24, 0).Scale(0.46f);
        txtNickname = userInfo.AddLabel("", Styles.Heading with { Size = 24 }, Anchor.Left).At(Anchor.Left, NameLeft, 0).Size(280, 36).AsName();
        gmMark = userInfo.AddImage("icon_check").Untouchable().Size(28, 28).Tint(Colour.Parse("#49E6FF"));
        txtExplain = this.AddLabel("", Styles.Body with { Size = 23 }, Anchor.Left).At(Anchor.BottomLeft, 134, 14).Size(490, 44);
        txtExplain.MinSize = 14;

        txt_LimitTime = this.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Right).At(Anchor.TopRight, -528, -16).Size(150, 30);
        txt_LimitTime.MinSize = 13;
        img_Gift = this.AddPart(new UIItemPanel { initSize_ = new(82) }).At(Anchor.Right, -432, 0);
        txt_GiftCount = this.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Left).At(Anchor.Right, -316, 0).Size(108, 40);
        txt_GiftCount.MinSize = 14;
        singleBtn = this.AddBox("Receive").At(Anchor.Right, -18, 0).Size(286, 72);
        singleBtn.AddPrimary("inbox_get").At(Anchor.Right).Size(180, 70).OnTap(ItemReceive);
        doubleBtn = this.AddBox("Decide").At(Anchor.Right, -18, 0).Size(286, 72);
        doubleBtn.AddSecondary("inbox_decline").At(Anchor.Left).Size(138, 70).OnTap(ItemRefusal, ESOUND_EFFECT.button_Press);
        doubleBtn.AddPrimary("inbox_accept").At(Anchor.Right).Size(138, 70).OnTap(ItemReceive);
    }

    /// <summary>
    /// The unit completes the key of the text: a unit "Day" with a count of 3 would read
    /// "inbox_time_day" with 3. Lowering it invariantly keeps the key the same in every culture.
    /// </summary>
    private static string TimeText(TimeSpan left)
    {
        var (unit, count) = TimeLeft.Rounded(left);
        return LanguageDataTable.GetUILanguage($"inbox_time_{unit.ToLowerInvariant()}").With(count);
    }

    /// <summary>The title's code is the key of a text, or "key:value". Without a code the mail has a text of its own.</summary>
    private static string TitleOf(SMailInfo mail)
    {
        if (mail.titleCode.Length == 0) return mail.titleText;
        // "a:5" gives the text of "a" with 5 filled in, and "a:5:x" gives the same, as further
        // parts are dropped. A code without a colon has one part and goes on below.
        if (mail.titleCode.Split(':') is [var key, var value, ..]) return LanguageDataTable.GetUILanguage(key).With(value);
        var title = LanguageDataTable.GetUILanguage(mail.titleCode);
        // A text that starts with '$' isn't shown; the general gift title takes its place.
        return title.StartsWith('$') ? LanguageDataTable.GetUILanguage("inbox_gift_default") : title;
    }

    /// <summary>
    /// A race other than 0 marks a GM, whose name and grade are fixed and shown at once. Other
    /// senders are looked up by number.
    /// </summary>
    private void ShowSender()
    {
        var isGm = mailInfo.race != 0;
        gmProfile.Shown(isGm);
        gmMark.Shown(isGm);
        userInfo.Shown(isGm);
        // These stay hidden until the sender's data is there, so that a mail never appears beside
        // the former sender's face or level.
        level.Hidden();
        profile.Hidden();
        if (isGm)
        {
            grade.Set(GmGrade);
            txtNickname.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_GM_DEFAULT_NICKNAME");
            // Placed after the text is set, because the width depends on it: a name 100 wide puts
            // the mark at 46 + 100 + 8 = 154.
            gmMark.At(Anchor.Left, NameLeft + txtNickname.PreferredWidth + 8, 0);
            return;
        }
        // The number is passed as a function that reads the field anew, so it follows the row when
        // that moves on to another mail.
        OtherInfo.instance.GetOtherInfo(this, () => mailInfo.sn, other =>
        {
            var avatar = other.avatar;
            profile.Shown(true).SetProfile(avatar);
            userInfo.Shown(true);
            grade.Set(avatar.grade);
            level.Shown(true).Set(LevelDataTable.GetUserLevelFromExp(avatar.exp));
            txtNickname.Text = avatar.nick;
        });
    }

    private void ShowContent()
    {
        var isRequest = mailInfo.category == MailKind.Request;
        singleBtn.Shown(!isRequest);
        doubleBtn.Shown(isRequest);
        txt_GiftCount.Shown(!isRequest);
        switch (mailInfo.category)
        {
            case MailKind.Gift:
                var kind = (EPresentType)mailInfo.attachType;
                img_Gift.Set(kind, mailInfo.attachValue, -1);
                // Garments and blueprints are recognised by their picture and get no count.
                var isSingle = kind.IsGarment || kind == EPresentType.BLUE_PRINT;
                txt_GiftCount.Text = isSingle ? "" : EnumHelper.GetPresentNameOrCount(mailInfo.attachType, mailInfo.attachValue);
                break;
            case MailKind.Heart:
                img_Gift.Set(EPresentType.HEART, 0, -1);
                txt_GiftCount.Text = mailInfo.attachValue == UnlimitedHeart ? "Free" : mailInfo.attachValue.ToString(CultureInfo.InvariantCulture);
                break;
            case MailKind.Request:
                img_Gift.Set(EPresentType.FRIEND_GIFT_BOX, 0, -1);
                // Comes after Set, so that the friend icon replaces the one of the gift box.
                img_Gift.ResetIcon(UIIconHelper.instance.GetIcon("friend"));
                break;
        }
    }

    /// <summary>
    /// Does nothing when no inbox has set the callback.
    /// </summary>
    private void ItemReceive() => Mail.mailReceive?.Invoke(mailInfo.category, new SMailID(mailInfo.category, mailInfo.num), mailInfo.sendTs);

    /// <summary>
    /// In a friend request, the mail's number is that of the sender, which is what the decline
    /// needs.
    /// </summary>
    private void ItemRefusal() => Mail.mailDecline?.Invoke(mailInfo.num);
}
