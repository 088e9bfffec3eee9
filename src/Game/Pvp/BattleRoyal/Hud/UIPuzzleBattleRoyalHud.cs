/*
 * Keeps the players' places, the player's power and skills and the battle's news up to date. Build
 * makes the places and the log; ArmedIn adds power, skills and knock-out news to another container
 * and must run before OnStart, which connects them. SetUserSlot gives the players their places,
 * and later calls find a place by sn through SlotOf, while Gather enlarges the places as players
 * drop out. A tapped skill waits in selRoyalSkill until UpdateSkillUseUI brings the result, and a
 * success starts the cool-down that all skills share through coolTime_.
 */
using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>
/// The display of a battle beside the board: how long it has gone on, who still lives, the player's power and skills, and who
/// strikes whom.
/// </summary>
public sealed class UIPuzzleBattleRoyalHud : UiPart
{
    private const int Places = BattleCrowd.Most, TopLevel = 5;
    private const float Width = 372, CoolSeconds = 5, MoveSeconds = 0.5f;

    /// <summary>
    /// One colour for each level up to TopLevel; level 1 takes index 0.
    /// </summary>
    private static readonly Vector4[] levelColours =
        [Colour.Parse("#8FD8FF"), Colour.Parse("#8CFF7A"), Colour.Parse("#FFD24A"), Colour.Parse("#FF8A3A"), Colour.Parse("#FF4FA0")];

    private readonly UIPuzzleBattleRoyalUserSlot[] userSlots = new UIPuzzleBattleRoyalUserSlot[Places];
    /// <summary>
    /// Shares its index with userSlots: emoticon i belongs to the player in place i, and Gather
    /// moves both together.
    /// </summary>
    private readonly UIEmoticonPopup[] emoticons = new UIEmoticonPopup[Places];
    private readonly UIRoyalSkill[] royalSkills = new UIRoyalSkill[3];
    private readonly Image[] hearts = new Image[4];
    /// <summary>
    /// Whole seconds until a skill can be used again, 0 when ready. Each skill subscribes to it, so
    /// one use locks them all.
    /// </summary>
    private readonly ReactiveProperty<int> coolTime_ = new(0);
    private readonly Dictionary<long, int> knockOuts = [];
    private CrowdPortraits faces = null!;
    /// <summary>
    /// The arrangement in use. Gather replaces it only by one with larger places.
    /// </summary>
    private BattleCrowdLayout layout;
    private Label txtTimer = null!, txtAliveCount = null!, txtPowerLv = null!;
    private UiBox slotArea = null!, powerPanel = null!;
    private Image imgPowerLv = null!;
    private Gauge imgPowerLvGauge = null!;
    private UIPuzzleBattleRoyalLog log = null!;
    private KnockOutNews knockOutNews = null!;
    /// <summary>
    /// The skill that was sent and has no result yet. While it is set, further taps are ignored.
    /// </summary>
    private UIRoyalSkill? selRoyalSkill;
    private Routine? coolDownCrt;

    public required BattleRoyalPresenter presenter { get; init; }

    public bool isCoolDown_ => coolTime_.Value > 0;

    public void RefreshScore(TimeSpan _elapsed) => txtTimer.Text = "{0:D2}:{1:D2}".With(_elapsed.Minutes, _elapsed.Seconds);

    public void RefreshAliveCount(int _count)
    {
        txtAliveCount.Text = "{0}".With(_count);
        txtAliveCount.Throb();
    }

    /// <summary>
    /// Places are filled with the living first, then the dead, and the rest are switched off. With
    /// 3 living and 2 dead, places 0 to 2 are Idle, 3 and 4 are Dead and the others Off.
    /// </summary>
    public void SetUserSlot(IReadOnlyList<long> _alive, IReadOnlyList<long> _dead)
    {
        // Without anybody alive the lists are not shown: the count is asked for again and the
        // display stays as it is.
        if (_alive.Count == 0)
        {
            CommonModulesInstance.instance.pvpBattleRoyal.ReSndUserCount();
            return;
        }
        faces.Take([.. _alive.Concat(_dead).Take(Places)]);
        for (var i = 0; i < Places; i++)
        {
            var isAlive = i < _alive.Count;
            var isThere = i < _alive.Count + _dead.Count;
            // The pattern always matches and only names the sn. For place 4 with 3 living, it
            // reads _dead[1].
            if (isThere && (isAlive ? _alive[i] : _dead[i - _alive.Count]) is var who) userSlots[i].Init(who, faces.Of(who));
            emoticons[i].SetOwner(userSlots[i].sn);
            userSlots[i].Set(isAlive ? EBattleRoyalUserSlotState.Idle : isThere ? EBattleRoyalUserSlotState.Dead : EBattleRoyalUserSlotState.Off, 0);
        }
        RefreshAliveCount(_alive.Count);
        // Forgets the size reached with the previous lists, which Gather would otherwise compare
        // with, so that a larger crowd can get smaller places again.
        layout = default;
        Gather(0);
    }

    /// <summary>
    /// Does nothing for a player without a place. The places are arranged anew only when this
    /// change takes a player out of the living, not when the number of obstacles changes.
    /// </summary>
    public void RefreshUserSlot(long _sn, EBattleRoyalUserSlotState _state, int _impediment_cnt)
    {
        if (SlotOf(_sn) is not { } slot) return;
        var wasLiving = slot.isLiving;
        slot.Set(_state, _impediment_cnt);
        if (wasLiving && !slot.isLiving) Gather(MoveSeconds);
    }

    /// <summary>Counts a knock-out for the player who struck. Whoever has the most of them wears the crown.</summary>
    public void CountKnockOut(long _by)
    {
        knockOuts[_by] = knockOuts.GetValueOrDefault(_by) + 1;
        // Only the living can lead: if a dead player has 4 and a living one 3, the crown goes to
        // the living one. With no living striker the result is -1, which stands for nobody.
        var first = knockOuts.Where(pair => SlotOf(pair.Key)?.isLiving == true).OrderByDescending(static pair => pair.Value).Select(static pair => pair.Key).FirstOrDefault(-1);
        foreach (var slot in userSlots) slot.isFirst = slot.sn == first;
    }

    /// <summary>
    /// Gives false and a zero position when the player has no place, so the result must be checked
    /// before the position is used.
    /// </summary>
    public bool TryGetUserSlotPos(long _sn, out Vector3 _pos)
    {
        var slot = SlotOf(_sn);
        _pos = slot?.position ?? Vector3.Zero;
        return slot != null;
    }

    public void Flash(long _sn) => SlotOf(_sn)?.Strike();

    /// <summary>Sends a skill's shot from its button to the player whom it hits.</summary>
    public void Shoot(ERoyalSkillType _skill, long _to)
    {
        const float flight = 0.7f;
        // Without a button or a place there is no start or end for the shot, so nothing is shown.
        if (Array.Find(royalSkills, skill => skill.skillType == _skill) is not { } from || SlotOf(_to) is not { } target) return;
        PuzzleManager.instance.pvpController_.PlayAttackFx(from.Object.Position with { Z = 0 }, target.position with { Z = 0 }, flight);
        // Waits as long as the shot flies, so that the place shakes when it is hit.
        target.Object.After(flight, target.Shake);
    }

    public void ShowAttackLog(bool _is_mine, bool _is_ko, string _nickname) => log.Show(new AttackLog(_nickname, _is_mine, _is_ko));

    public void KoUserEuqueue(string _nickname) => knockOutNews.Tell(_nickname);

    /// <summary>Shows how many lives the player's own board has left.</summary>
    public void ShowLives(int lives)
    {
        // With 2 lives the first two hearts are full and the other two faint.
        for (var i = 0; i < hearts.Length; i++) hearts[i].Opacity(i < lives ? 1 : 0.2f);
    }

    public void RefreshPowerLv(int _gauge)
    {
        var row = BattleRoyalDataTable.GetPowerLvInfoFromGauge(_gauge);
        var isTop = row.level >= TopLevel;
        txtPowerLv.Text = isTop ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_LEVEL_MAX") : LanguageDataTable.GetSystemLanguage("SYS_TEXT_LEVEL_INFO").With(row.level);
        // The gauge shows the share of the way from this level to the next. If this level begins
        // at 100 and the next at 250, a gauge of 160 gives 60 / 150 = 0.4. At the top level the
        // span is 0, which shows a full gauge and avoids dividing by zero.
        var span = isTop ? 0 : BattleRoyalDataTable.GetPowerGaugeFromLv(row.level + 1) - row.gauge;
        imgPowerLvGauge.Share = span <= 0 ? 1 : (float)(_gauge - row.gauge) / span;
        imgPowerLv.Tint(levelColours[Math.Clamp(row.level - 1, 0, levelColours.Length - 1)]);
    }

    /// <summary>Takes one use off the chosen skill, unless it couldn't be sent.</summary>
    public void UpdateSkillUseUI(bool _success)
    {
        var used = selRoyalSkill;
        // Cleared before the result is looked at, so that a failed use frees the buttons too,
        // without costing a use or starting a cool-down.
        selRoyalSkill = null;
        if (!_success || used == null) return;
        used.PlayShootFx();
        used.skillCount.Value--;
        // Two countdowns at once would both lower coolTime_, so the old one ends first.
        coolDownCrt?.Stop();
        coolDownCrt = Start(CoolDown());
    }

    /// <summary>Puts power and skills beside the board, and below them the names of those who go out.</summary>
    public UIPuzzleBattleRoyalHud ArmedIn(IUi aside)
    {
        var power = aside.AddImage("hud_score").Untouchable().Named("Power").At(Anchor.Top, 0, -8).Size(140, 124).Box;
        imgPowerLv = power.AddImage("icon_bolt").Untouchable().At(0, 22).Size(62, 62);
        txtPowerLv = power.AddLabel("", HudStyles.Caption with { Size = 21 }).At(0, -20).Size(120, 30);
        txtPowerLv.MinSize = 12;
        imgPowerLvGauge = power.AddGauge("cyan").Along(Edge.Bottom, 20, new Margins(14, 0, 14, 12));
        powerPanel = power;
        // The skill types count from 1 and the array from 0. With a pitch of 114 the buttons stand
        // at -142, -256 and -370.
        for (var i = 0; i < royalSkills.Length; i++) royalSkills[i] = aside.AddPart(new UIRoyalSkill((ERoyalSkillType)(i + 1))).At(Anchor.Top, 0, -142 - UIRoyalSkill.Pitch * i);
        // As far to the side as the board leaves room.
        knockOutNews = aside.AddPart(new KnockOutNews()).At(Anchor.Top, -16, -150 - UIRoyalSkill.Pitch * royalSkills.Length);
        return this;
    }

    public void OnExit()
    {
        StopRoutines();
        log.OnExit();
        // The news, the skills and the power panel were added to the container given to ArmedIn,
        // not to this part, so each is hidden by itself.
        knockOutNews.Hidden();
        foreach (var skill in royalSkills) skill.Hidden();
        powerPanel.Hidden();
        Object.IsShown = false;
    }

    protected override void Build()
    {
        this.Size(Width, 300);
        var head = this.AddImage("hud_title").Untouchable().Along(Edge.Top, 46).Box;
        head.AddImage("icon_user").Untouchable().At(Anchor.Left, 18, 2).Size(28, 28);
        txtAliveCount = head.AddNumber(HudStyles.Number with { Size = 30 }, 60, 40, Anchor.Left).At(Anchor.Left, 52, 2);
        head.AddImage("icon_clock").Untouchable().At(Anchor.Right, -116, 2).Size(26, 26);
        txtTimer = head.AddNumber(HudStyles.Number with { Size = 28 }, 92, 40, Anchor.Right).At(Anchor.Right, -16, 2);
        // Centres the four hearts around -16, at -53.5, -28.5, -3.5 and 21.5.
        for (var i = 0; i < hearts.Length; i++) hearts[i] = head.AddImage("icon_heart").Untouchable().At((i - 1.5f) * 25 - 16, 2).Size(23, 23);

        faces = Object.Add(new CrowdPortraits());
        slotArea = this.AddBox("Slots").Along(Edge.Top, BattleCrowdLayout.Height + 8, new Margins(0, 50, 0, 0));
        slotArea.AddWell().Untouchable().Fill().Opacity(0.5f);
        for (var i = 0; i < Places; i++) userSlots[i] = slotArea.AddPart(new UIPuzzleBattleRoyalUserSlot(presenter));
        // Emoticons are larger than a player's place, so they lie over all places.
        var bubbles = slotArea.AddBox("Emoticons").Fill();
        // One above the highest layer within a place, as those run up to Layers - 1.
        bubbles.Object.Add(new DrawGroup { Order = UIPuzzleBattleRoyalUserSlot.Layers });
        for (var i = 0; i < Places; i++) emoticons[i] = bubbles.AddPart(new UIEmoticonPopup());
        layout = BattleCrowdLayout.For(Places, 0);

        // Below the dancers' names.
        log = this.AddPart(new UIPuzzleBattleRoyalLog()).Along(Edge.Top, 70, new Margins(0, 532, 0, 0));
    }

    protected override void OnStart()
    {
        // The gauge is a fraction, while the table of levels is asked with whole numbers, so it is
        // rounded first.
        PuzzleManager.instance.pvpController_.curPowerGauge.Subscribe(this, static (gauge, hud) => hud.RefreshPowerLv((int)MathF.Round(gauge))).AddTo(this);
        foreach (var skill in royalSkills) skill.Init(OnSkillClicked, coolTime_);
    }

    protected override void OnDestroy() => coolTime_.Dispose();

    /// <summary>Enlarges the places of the players who are left as soon as there is room for it. The player's own comes first.</summary>
    private void Gather(float seconds)
    {
        var living = userSlots.Count(static slot => slot.isLiving);
        var wider = BattleCrowdLayout.For(living, Places - living);
        // Places never shrink here. If the new layout isn't larger, everybody stays put, and a
        // dead player's place isn't moved behind the living.
        if (wider.Side <= layout.Side) return;
        layout = wider;
        // The upper left corner of the area, moved in a little; the layout's middles are added to
        // it.
        var corner = slotArea.Area.Min with { Y = slotArea.Area.Top } + new Vector2(6, -4);
        // False sorts before true, so the living come first and the player's own place leads its
        // group; equal ones keep their index order. If 4 and 7 live and 7 is the player's, the
        // order starts 7, 4.
        var inOrder = Enumerable.Range(0, Places).OrderBy(i => !userSlots[i].isLiving).ThenBy(i => !OtherInfo.IsPlayerSn(userSlots[i].sn));
        foreach (var (place, i) in inOrder.Index())
        {
            var (middle, side) = layout[place];
            var (slot, at) = (userSlots[i].Object, new Vector3(corner + middle, 0));
            // A shake may be under way; stopping it midway would leave the place tilted, hence the
            // angle is reset too.
            slot.CancelTweens();
            slot.Angle = 0;
            slot.MoveLocal(at, seconds).Ease(Ease.InOutCubic);
            // Places are built with a side of 36 and only scaled, so a side of 54 gives a factor
            // of 1.5.
            slot.ScaleTo(side / UIPuzzleBattleRoyalUserSlot.Side, seconds).Ease(Ease.InOutCubic);
            // The emoticon goes to the new spot at once, while the place glides there.
            emoticons[i].Object.LocalPosition = at;
        }
    }

    private UIPuzzleBattleRoyalUserSlot? SlotOf(long sn)
    {
        foreach (var slot in userSlots)
        {
            // A place that is Off may still hold the sn of an earlier player, so the sn alone
            // isn't enough.
            if (slot.sn == sn && slot.state != EBattleRoyalUserSlotState.Off)
                return slot;
        }
        return null;
    }

    /// <summary>
    /// Sends the skill only if none is cooling down or awaiting its result, uses are left and the
    /// board is in one of the three states named. The use is taken off later, in UpdateSkillUseUI.
    /// </summary>
    private void OnSkillClicked(UIRoyalSkill _skill)
    {
        var play = PuzzleManager.instance;
        if (isCoolDown_ || selRoyalSkill != null || _skill.skillCount.Value <= 0
            || play.state.CurrentValue is not (EPuzzleState.Idle or EPuzzleState.Play or EPuzzleState.Shuffle))
        {
            return;
        }
        SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
        selRoyalSkill = _skill;
        play.pvpController_.SpecialAttack((byte)_skill.skillType);
    }

    private IEnumerator<Wait> CoolDown()
    {
        // Shows 5, 4, 3, 2 and 1 for a second each, and ends by setting 0, which unlocks the
        // skills.
        for (coolTime_.Value = (int)CoolSeconds; coolTime_.Value > 0; coolTime_.Value--) yield return Wait.Seconds(1);
    }
}
