using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>In the first lesson a character of the game dances, since new players have no avatar yet.</summary>
public sealed class PuzzleFirstTutorialAvatar : PuzzleAvatar
{
    private const int Teacher = 501;

    public override void CreatePuzzleAvatar() => Create<PuzzleAvatarController>(NPCDataTable.GetNpcAvatarInfo(Teacher));
}
