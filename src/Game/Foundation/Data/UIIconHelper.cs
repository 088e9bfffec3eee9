/*
 * Turns game values such as present types, clothes slots, grades and skills into picture names,
 * and loads the pictures from one bundle. A name comes from one of two tables, from a fixed string
 * or from a numbered pattern, and the lookup then ends in the GetIcon that takes a name. Numbers
 * outside a pattern's range and types missing from a table give null before anything is loaded,
 * whereas item and parts panels fall back to panel 0. The tables are only read, so calls need no
 * order.
 */
using System.Globalization;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>Finds the small pictures that many screens share. Returns null where there is none.</summary>
public sealed class UIIconHelper
{
    private const string Bundle = "img_icon";
    private const string BATTLE_GRADE_FRAME = "tex_ui_battle_grade_{0}";
    /// <summary>
    /// The first two are the highest numbers of names that count from 1. PanelCount belongs to
    /// names that count from 0, so its highest panel is 3.
    /// </summary>
    private const int GradeCount = 15, MissionCount = 12, PanelCount = 4, FirstFineGrade = 3;

    /// <summary>
    /// DEN is missing because its picture depends on how it is used, which GetIcon decides before
    /// it looks here. Several packs share one picture, so GetIcons has to drop duplicates.
    /// </summary>
    private static readonly Dictionary<EPresentType, string> common = new()
    {
        [EPresentType.RUBY] = "token_price",
        [EPresentType.HEART] = "heart",
        [EPresentType.EXP] = "exp",
        [EPresentType.EVENT_TICKET] = "event_ticket",
        [EPresentType.TOY_HAMMER] = "toy_hammer",
        [EPresentType.YOYO] = "yoyo",
        [EPresentType.GLOVE] = "glove",
        [EPresentType.RANKOIN] = "rankoin",
        [EPresentType.HEART_FREE] = "infinite_heart",
        [EPresentType.FABRIC_RED] = "fabric_1",
        [EPresentType.FABRIC_BLUE] = "fabric_2",
        [EPresentType.FABRIC_GREEN] = "fabric_3",
        [EPresentType.FRIEND_GIFT_BOX] = "friend_gift",
        [EPresentType.SUPPORT_PACK] = "support_pack_price",
        [EPresentType.STYLE_PACK] = "style_pack_price",
        [EPresentType.EVENT_PACK_01] = "style_pack_price",
        [EPresentType.EVENT_PACK_02] = "style_pack_price",
        [EPresentType.EVENT_PACK_03] = "style_pack_price",
        [EPresentType.FASHION_POINT] = "fp",
        [EPresentType.NICK_NAME_CHANGE] = "nick_change",
        [EPresentType.SKIN_COLOR_CHANGE] = "skin_change",
        [EPresentType.PARTS_EXCHANGE_VOUCHER] = "parts_voucher",
        [EPresentType.PARTS_REQUISITION] = "requisition",
        [EPresentType.RANDOM_BLUEPRINT] = "design",
        [EPresentType.RANDOM_FABRIC] = "fabric_box",
        [EPresentType.RANDOM_FACE] = "face_box",
        [EPresentType.INSTANT_COMPLETE] = "tailor_ticket",
        [EPresentType.VIP_FREE_PATH] = "vip_path_ticket",
        [EPresentType.MASTER_STAR] = "master_star",
    };

    /// <summary>
    /// The picture names can't be derived from the enum's names: ACC_HTAIL, for example, uses
    /// "slot_bracelet". A slot without a row gets no icon.
    /// </summary>
    private static readonly Dictionary<EAVATAR_PARTS, string> slots = new()
    {
        [EAVATAR_PARTS.FACE] = "slot_face",
        [EAVATAR_PARTS.HAIR] = "slot_hair",
        [EAVATAR_PARTS.JACKET] = "slot_jacket",
        [EAVATAR_PARTS.PANTS] = "slot_pants",
        [EAVATAR_PARTS.ACC_SOCKS] = "slot_socks",
        [EAVATAR_PARTS.SHOES] = "slot_shoes",
        [EAVATAR_PARTS.SET] = "slot_set",
        [EAVATAR_PARTS.ACC_HAND] = "slot_hand",
        [EAVATAR_PARTS.ACC_WING] = "slot_wing",
        [EAVATAR_PARTS.ACC_GLASS] = "slot_glasses",
        [EAVATAR_PARTS.ACC_HAIR] = "slot_hairpin",
        [EAVATAR_PARTS.ACC_GLOVE] = "slot_gloves",
        [EAVATAR_PARTS.ACC_HTAIL] = "slot_bracelet",
        [EAVATAR_PARTS.ACC_AMBIENT] = "slot_ambient",
    };

    /// <summary>
    /// Looked up in the current world at each call, so the result follows a change of
    /// World.Current.
    /// </summary>
    public static UIIconHelper instance => World.Current.Single<UIIconHelper>();

    public Picture? GetIcon(string _icon_name) => ResourcesLoader.Load<Picture>(Bundle, _icon_name, BundlePriority.Kept);

    /// <summary>Every icon of a currency, an item or a voucher.</summary>
    public Picture[] GetIcons() => [.. common.Values.Distinct().Append("den_obtain").Append("den_price").Append("friend").Select(GetIcon).OfType<Picture>()];

    /// <param name="_is_obtain">Den looks different when it is won than when it is paid.</param>
    public Picture? GetIcon(EPresentType _type, bool _is_obtain) =>
        _type == EPresentType.DEN ? GetIcon(_is_obtain ? "den_obtain" : "den_price")
        : common.TryGetValue(_type, out var name) ? GetIcon(name) : null;

    /// <summary>
    /// The check keeps other currencies out, though the shared table would find them. The false has
    /// no effect here, since only DEN looks at it.
    /// </summary>
    public Picture? GetFabricIcon(EPresentType _FabricType) =>
        _FabricType is EPresentType.FABRIC_RED or EPresentType.FABRIC_BLUE or EPresentType.FABRIC_GREEN ? GetIcon(_FabricType, false) : null;

    /// <summary>The badge of a license grade. Beginners wear the first.</summary>
    public Picture? GetGradeIcon(int _grade) => Numbered("grade_{0:00}", Math.Max(1, _grade), GradeCount);

    /// <summary>
    /// Checks only the prefix, with case, and not the number after it; a name such as "heart" gives
    /// null without a load.
    /// </summary>
    public Picture? GetGradeIcon(string _icon_name) => _icon_name.StartsWith("grade_", StringComparison.Ordinal) ? GetIcon(_icon_name) : null;

    /// <summary>
    /// Array indexes start at 0 and picture numbers at 1, hence the added one. An index of -1 would
    /// become 0 and give null.
    /// </summary>
    public Picture? GetMissionBlockIcon(EMatchType _block_match_type) => GetMissionBlockIcon(PuzzleUtil.GetArrayIndexByMatchType(_block_match_type) + 1);

    /// <summary>The icon for a mission about blocks of one colour, by the colour's number.</summary>
    public Picture? GetMissionBlockIcon(int _block_type) => Numbered("mission_block_{0}", _block_type, PuzzleUtil.GetTotalMatchTypeCount());

    /// <summary>
    /// UnlitStage serves as the upper limit, so a group with a higher value gets null until the
    /// limit is moved. A group with the value 0 gets null too.
    /// </summary>
    public Picture? GetMissionSpecialIcon(EBlockRemovalGroup _group_type) =>
        Numbered("mission_special_{0:00}", (int)_group_type, (int)EBlockRemovalGroup.UnlitStage);

    /// <summary>The icon for the mission of the loaded level; null for missions about a colour, and for battles.</summary>
    public Picture? GetPuzzleMissionCardIcon()
    {
        var level = MyPuzzleLevel.instance;
        return level.missionType == 0 ? GetMissionSpecialIcon(level.missionBlockRmvGrp) : null;
    }

    public Picture? GetCurStageMissionCardIcon() => GetPuzzleMissionCardIcon();

    /// <summary>
    /// The slot's value and the upper limit are both raised by one, because the pictures count from
    /// 1.
    /// </summary>
    public Picture? GetPerfomanceSkillIcon(EPerfomanceSkillSlot _skill_type, bool _is_on) =>
        Numbered(_is_on ? "skill_on_{0}" : "skill_off_{0}", (int)_skill_type + 1, (int)EPerfomanceSkillSlot.Skill_5 + 1);

    /// <summary>
    /// The slot comes from the skill's number: 200 still belongs to Skill_1, 201 to Skill_2, and
    /// everything above 500 to Skill_5.
    /// </summary>
    public Picture? GetPerfomanceSkillIcon(int _skill_idx, bool _is_on) => GetPerfomanceSkillIcon(ConvertSkillIdxToSkillType(_skill_idx), _is_on);

    public Picture? GetPerfomanceSkillBases(int _skill_idx) => GetIcon($"skill_base_{(int)ConvertSkillIdxToSkillType(_skill_idx) + 1}");

    /// <summary>The slot of a skill. Each slot has a hundred numbers of its own.</summary>
    public EPerfomanceSkillSlot ConvertSkillIdxToSkillType(int _skill_idx) => _skill_idx switch
    {
        > 500 => EPerfomanceSkillSlot.Skill_5,
        > 400 => EPerfomanceSkillSlot.Skill_4,
        > 300 => EPerfomanceSkillSlot.Skill_3,
        > 200 => EPerfomanceSkillSlot.Skill_2,
        _ => EPerfomanceSkillSlot.Skill_1,
    };

    public Picture? GetItemBasicPanel() => GetIcon("panel_reward");

    public Picture? GetItemSilverBasicPannel() => GetIcon("panel_silver");

    public Picture? GetItemGoldBasicPanel() => GetIcon("panel_gold");

    /// <summary>
    /// Grades 0 to 3 have panels of their own; grade 4 or -1 gets "panel_item_0".
    /// </summary>
    public Picture? GetItemPanel(int _grade) => GetIcon($"panel_item_{PanelOf(_grade)}");

    public Picture? GetPartsPanel(int _grade) => GetIcon($"panel_parts_{PanelOf(_grade)}");

    /// <summary>
    /// Blueprints have only two looks: grades up to 2 take the first, 3 and above the second.
    /// </summary>
    public Picture? GetBlueprintPanel(int _grade) => GetIcon(_grade < FirstFineGrade ? "panel_blueprint_0" : "panel_blueprint_1");

    public Picture? GetAssemblyCompletePannel(int _grade) => GetIcon(_grade < FirstFineGrade ? "panel_assembled_0" : "panel_assembled_1");

    public Picture? GetPartsIcon(EAVATAR_PARTS _avatar_parts) => slots.TryGetValue(_avatar_parts, out var name) ? GetIcon(name) : null;

    public Picture? GetMissionIcon(int _index) => Numbered("mission_{0:00}", _index, MissionCount);

    /// <summary>
    /// An undefined value would turn into digits and so into a meaningless name, hence the check.
    /// The invariant culture keeps the lower-case name the same under every system language.
    /// </summary>
    public Picture? GetBattleGrade(EWorldBossGradeType _type) =>
        Enum.IsDefined(_type) ? GetIcon(BATTLE_GRADE_FRAME.With(_type.ToString().ToLower(CultureInfo.InvariantCulture))) : null;

    /// <summary>
    /// Falls back to 0 instead of giving null, so that an unknown grade still has a panel name.
    /// </summary>
    private static int PanelOf(int grade) => grade is >= 0 and < PanelCount ? grade : 0;

    /// <summary>
    /// The range includes both ends: "mission_{0:00}" with 7 of 12 loads "mission_07", while 0 and
    /// 13 give null.
    /// </summary>
    private Picture? Numbered(string name, int number, int count) => number >= 1 && number <= count ? GetIcon(name.With(number)) : null;
}
