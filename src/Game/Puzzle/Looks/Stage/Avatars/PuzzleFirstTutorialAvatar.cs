namespace GameLib;

/// <summary>In the first lesson somebody else dances: new players have no avatar of their own yet.</summary>
public sealed class PuzzleFirstTutorialAvatar : PuzzleAvatar
{
    private const int Teacher = 501;

    public override void CreatePuzzleAvatar() => Create<PuzzleAvatarController>(NPCDataTable.GetNpcAvatarInfo(Teacher));
}
