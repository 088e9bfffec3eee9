namespace GameLib.Plaza;

/// <summary>Places the game's characters on stretches of the street, and shows those of the stretch where the player is.</summary>
public sealed class StarSquareNpcFactory
{
    /// <summary>Characters only stand in this many of the first stretches.</summary>
    private const int NPC_CEATE_LIMIT_SECTION = 4;

    private readonly List<StarSquareNpc> npcs = [];
    private int section;

    /// <summary>Raised when a game character comes into view, or goes.</summary>
    public event Action<EStarSquareNpcType>? EnteredChanged;

    public bool ContainEnterNpcType(EStarSquareNpcType _type) => Find(_type)?.Object.IsShown == true;

    /// <summary>Places a character on a stretch without another one. Null when all are taken.</summary>
    public StarSquareNpc? PresetNpc(EStarSquareNpcType _type, int _section_count, float scale = 1)
    {
        if (Find(_type) is { } known) return known;
        var luck = World.Current.LooksRandom;
        int[] free = [.. Enumerable.Range(0, Math.Clamp(_section_count, 1, NPC_CEATE_LIMIT_SECTION)).Where(each => npcs.TrueForAll(npc => npc.Section != each))];
        if (free.Length == 0) return null;
        var chosen = free[luck.Next(free.Length)];
        var places = StreetSpots.Npcs(StarSquareManager.SceneryOf(chosen));
        var made = new SceneObject($"{_type}", shown: false).Add(new StarSquareNpc(_type, chosen, places[luck.Next(places.Count)]) { Scale = scale });
        npcs.Add(made);
        return made;
    }

    /// <summary>Shows the characters of a stretch and hides all others.</summary>
    public void CreateNpc(int _section)
    {
        section = _section;
        foreach (var npc in npcs) Show(npc, npc.Section == _section);
    }

    /// <summary>Shows a character that was placed on the current stretch.</summary>
    public void Refresh() => CreateNpc(section);

    /// <summary>Hides a character until the player comes back to their stretch.</summary>
    public void ForceDestoryNpc(EStarSquareNpcType _type)
    {
        if (Find(_type) is { } npc) Show(npc, false);
    }

    /// <summary>Lets a character leave for the rest of the visit.</summary>
    public void Dismiss(EStarSquareNpcType _type)
    {
        ForceDestoryNpc(_type);
        npcs.RemoveAll(npc => npc.Type == _type);
    }

    private StarSquareNpc? Find(EStarSquareNpcType type) => npcs.Find(npc => npc.Type == type);

    private void Show(StarSquareNpc npc, bool isShown)
    {
        if (npc.Object.IsShown == isShown) return;
        npc.Object.IsShown = isShown;
        EnteredChanged?.Invoke(npc.Type);
    }
}
