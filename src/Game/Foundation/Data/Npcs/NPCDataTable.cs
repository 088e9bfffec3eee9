using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>The game's own characters, and the skills of those who are rivals.</summary>
public sealed class NPCDataTable : DataTable<NPCDataTable>, IDataTable<NPCDataTable>
{
    public const int VENDOR_INDEX = 100001;

    private const int Grade = 10;

    private Dictionary<int, SAvatarInfo> tableNpcDic = [];

    public List<SNpcInfo> tableNPC = [];
    public List<SNpcSkill> tableNPCSkill = [];

    public static NPCDataTable? Load() => ResourcesLoader.LoadTable<NPCDataTable>("npc");

    /// <summary>
    /// The avatar of one of the game's own characters; the id's sign is ignored. An unknown id gets a stand-in from the table, always the
    /// same one for that id.
    /// </summary>
    public static SAvatarInfo GetNpcAvatarInfo(int _idx) =>
        Find(Math.Abs(_idx)) ?? (instance.tableNPC is { Count: > 0 } people ? Find(people[Math.Abs(_idx % people.Count)].index) : null) ?? new SAvatarInfo();

    public static SAvatarInfo GetRandomNpcAvatarInfo() => Find(GetRandomNpcAvatarIndex()) ?? new SAvatarInfo();

    public static int GetRandomNpcAvatarIndex() =>
        instance.tableNPC is { Count: > 0 } people ? people[World.Current.LooksRandom.Next(people.Count)].index : 0;

    public static int GetNpcAvatarFace(int _idx) => instance.tableNPC.Find(row => row.index == _idx).f;

    public static string GetNpcAvatarNick(int _idx) => Find(_idx)?.nick ?? "Error";

    public static SNpcSkill GetNpcSkill(int _npc_id) => instance.tableNPCSkill.Find(row => row.npcId == _npc_id);

    public static int GetNpcSkillGauge(int _npc_id) => GetNpcSkill(_npc_id).gauge;

    public static SAvatarInfo GetStarSquareVendorNpcInfo() => GetNpcAvatarInfo(VENDOR_INDEX);

    /// <summary>The rival at the end of the newest chapter; an empty record without one.</summary>
    public static SAvatarInfo GetLastStageNpcInfo() => Find(PuzzleDataTable.GetLastStageBossIdx()) ?? new SAvatarInfo();

    protected override void Index() => tableNpcDic = tableNPC.By(static row => row.index).ToDictionary(static row => row.Key, static row => Dress(row.Value));

    private static SAvatarInfo? Find(int index) => instance.tableNpcDic.TryGetValue(index, out var found) ? found : null;

    private static SAvatarInfo Dress(SNpcInfo row) => new()
    {
        nick = LanguageDataTable.GetObjectLanguage($"dialogue_npc_{row.index}"),
        sex = row.gender,
        grade = Grade,
        k = row.k,
        f = row.f,
        h = row.h,
        j = row.j,
        p = row.p,
        s = row.s,
        r = row.r,
        u = row.u,
        g = row.g,
        n = row.n,
        c = row.c,
        w = row.w,
        t = row.t,
    };
}
