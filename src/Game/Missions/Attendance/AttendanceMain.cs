using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>
/// The attendance board, with a row for each week. When today's stamp is due the player places it and gets the day's
/// reward; otherwise the board is only shown.
/// </summary>
public sealed class AttendanceMain : UiPart
{
    private const int DaysInWeek = 7, Weeks = 4;

    private const float CellWidth = 132, CellHeight = 94, Gap = 8, BonusWidth = 160;

    /// <summary>How far below the middle the window is, since the bar with the currencies lies above all windows.</summary>
    private const float BelowBar = 34;

    /// <summary>How long after the day's stamp the week's bonus gets its own.</summary>
    private const float BonusSeconds = 0.9f;

    /// <summary>How long after the day's stamp the rewards appear, so that both stamps are seen before.</summary>
    private const float StampSeconds = 2;

    /// <summary>How long the board stays after the rewards.</summary>
    private const float RestSeconds = 0.5f;

    private readonly List<AttendanceDayReward> dayRewards = [];
    private readonly List<AttendanceWeekReward> weekRewards = [];
    private Picture?[] sprDayRewardPannel = [];
    private List<SObtain> obtains_ = [];
    private WindowFrame pannel = null!;
    private Label txtAttendanceCount = null!;
    private bool isStamping;

    /// <summary>The day that the board was opened for, whatever the clock says when it is stamped.</summary>
    private int today;

    /// <summary>Runs when today's stamp is placed and its reward taken.</summary>
    public required Action Stamped { get; init; }

    public Button btnObtain { get; private set; } = null!;

    public Button btnExit { get; private set; } = null!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <param name="_is_obtain">Whether today's stamp is due.</param>
    public void Attendance(bool _is_obtain)
    {
        Object.IsShown = true;
        btnExit.Shown(!_is_obtain);
        btnObtain.Shown(_is_obtain);
        pannel.Hidden();
        if (!_is_obtain && Player.todayAttendance != 0)
        {
            Set(false);
            return;
        }
        ANetManager.Attendance((_, answer) =>
        {
            if (this.Stay.IsOver)
            {
                // The player has left the board, but today is stamped all the same.
                if (answer != null) Take(answer);
            }
            else if (answer == null)
            {
                GoHome();
            }
            else if (_is_obtain)
            {
                Obtain(answer);
            }
            else
            {
                Look(answer);
            }
        });
    }

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        var skin = World.Single<Skin>();
        sprDayRewardPannel = [skin.Picture("panel_well"), skin.Picture("panel_card_selected"), skin.Picture("panel_card")];
        const float width = DaysInWeek * (CellWidth + Gap) + BonusWidth, height = Weeks * (CellHeight + Gap) - Gap;
        pannel = this.AddWindow("attendance_title", width + 72, height + 214).At(0, -BelowBar);
        var buttons = pannel.AddButtonRow();
        btnObtain = buttons.AddPrimary("attendance_stamp").Size(280, 80).OnTap(Attend, rest: 120);
        btnExit = buttons.AddPrimary("UI_CONFIRM").OnTap(() => OnExit(GoHome), ESOUND_EFFECT.button_Press);
        txtAttendanceCount = pannel.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Left).At(Anchor.BottomLeft, 44, 50).Size(380, 50);
        txtAttendanceCount.MinSize = 16;
        for (var week = 0; week < Weeks; week++)
        {
            var y = -week * (CellHeight + Gap);
            for (var day = 0; day < DaysInWeek; day++)
                dayRewards.Add(pannel.Content.AddPart(new AttendanceDayReward()).At(Anchor.TopLeft, day * (CellWidth + Gap), y).Size(CellWidth, CellHeight));
            weekRewards.Add(pannel.Content.AddPart(new AttendanceWeekReward()).At(Anchor.TopRight, 0, y).Size(BonusWidth, CellHeight));
        }
    }

    /// <summary>
    /// Declines invitations while the board is open. A player who accepted one here would lose the windows that lead on from the board, and
    /// be stuck with it if the invitation failed.
    /// </summary>
    protected override void OnShow()
    {
        EscapeManager.HoldEscape(Object.Id, Back);
        UIGameRoomInvitation.isInvitationAutoReject = true;
    }

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        UIGameRoomInvitation.isInvitationAutoReject = isStamping = false;
    }

    private void GoHome() => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay);

    private void Obtain(FNetProtocol.Attendance.Ack answer)
    {
        // No reward means that today was stamped before.
        Player.todayAttendance = answer.obtains.Count > 0 ? answer.day : answer.day + 1;
        obtains_ = answer.obtains;
        Book(obtains_);
        if (obtains_.Count == 0) GoHome();
        else Set(true);
    }

    /// <summary>Shows the board without placing a stamp. The request itself counts as attendance, so it may have brought today's.</summary>
    private void Look(FNetProtocol.Attendance.Ack answer)
    {
        Take(answer);
        Set(false);
    }

    private static void Take(FNetProtocol.Attendance.Ack answer)
    {
        Player.todayAttendance = answer.day + 1;
        Book(answer.obtains);
        RewardShow.Show(new Receipt(answer.obtains));
    }

    private static void Book(List<SObtain> rewards)
    {
        if (rewards.Count > 0) Player.quest.AddQuestMissionCount(EMissionType.Attendance, 1, true);
        Possessions.Instance.Book(rewards);
    }

    private void Set(bool isToday)
    {
        today = Player.todayAttendance;
        var stamped = today - 1;
        SetDays(stamped, isToday);
        SetWeeks(stamped);
        pannel.Shown(true).SpringOpen();
    }

    /// <summary>Marks the next day to be stamped, which is tomorrow's unless today's stamp is due.</summary>
    private void SetDays(int stamped, bool isToday)
    {
        txtAttendanceCount.Text = LanguageDataTable.GetUILanguage("attendance_count").With(stamped);
        var days = AttendanceDataTable.instance.tableDayAttendance;
        for (var i = 0; i < dayRewards.Count; i++)
        {
            dayRewards[i].Shown(i < days.Count);
            if (i >= days.Count) continue;
            var ground = i < stamped ? 0 : i == stamped ? 1 : 2;
            dayRewards[i].Set(i + 1, sprDayRewardPannel[ground], (EPresentType)days[i].type, days[i].reward, i < stamped);
            if (i == stamped && !isToday) dayRewards[i].Promise();
        }
    }

    private void SetWeeks(int stamped)
    {
        var weeks = AttendanceDataTable.GetCurrDateWeekAttendanceReward();
        if (weeks.Length != weekRewards.Count) return;
        for (var i = 0; i < weeks.Length; i++)
        {
            var reward = Player.avatar.IsMale ? weeks[i].rewardMale : weeks[i].rewardFemale;
            weekRewards[i].Set((EPresentType)weeks[i].type, reward, stamped >= DaysInWeek * (i + 1));
        }
    }

    private void Back()
    {
        if (btnObtain.Object.IsShown) Attend();
        else OnExit(GoHome);
    }

    /// <summary>Stamps the day and shows its rewards, only once, however often the player presses.</summary>
    private void Attend()
    {
        if (isStamping || !pannel.Object.IsShown) return;
        isStamping = true;
        if (today > 0 && today <= dayRewards.Count) dayRewards[today - 1].Attend();
        var week = today / DaysInWeek - 1;
        if (obtains_.Count == 2 && week >= 0 && week < weekRewards.Count) Object.After(BonusSeconds, weekRewards[week].Attend);
        Object.After(StampSeconds, () =>
        {
            if (Player.todayAttendance == today) Player.todayAttendance++;
            SetDays(today, isToday: false);
            RewardShow.Show(new Receipt(obtains_));
            Celebrations.WhenOver(this.Stay.Then(() => Object.After(RestSeconds, () => OnExit(Stamped))));
        });
    }

    private void OnExit(Action then) => pannel.SpringClosed(then);
}
