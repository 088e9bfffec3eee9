namespace GameLib.Wire;

/// <summary>One chapter with its stages and its map.</summary>
public struct SPuzzleChapter
{
    public int chapter;

    /// <summary>The NPC shown as the chapter's boss.</summary>
    public int bossIdx;

    public int language;

    /// <summary>The chapter's stages, separated by commas.</summary>
    public string stage;

    /// <summary>Where the stages lie on the chapter map, separated by commas.</summary>
    public string stagePosX, stagePosY;

    /// <summary>All stars of the chapter's stages. Its reward takes every one of them.</summary>
    public int star;

    public int chapterRewardType;
    public int chapterRewardValue;
    public int minStage, maxStage;

    /// <summary>The story told once the last stage is won; 0 for none.</summary>
    public int epilogue;
}
