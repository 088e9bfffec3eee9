using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Tutorial;

/// <summary>The stage of a story: two places on each side. The newest one of a side stands in front.</summary>
public sealed class StoryAvatar : UiPart
{
    private readonly Dictionary<int, StoryActor> actors = [];

    /// <summary>The share of the characters that are dressed, from 0 to 1.</summary>
    public float Progress => actors.Count == 0 ? 1 : (float)actors.Values.Count(static actor => actor.IsReady) / actors.Count;

    /// <summary>Dresses everybody behind the curtain.</summary>
    /// <param name="indices">0 for the player, else characters of the game.</param>
    public void AvatarPreloading(IEnumerable<int> indices)
    {
        foreach (var index in indices)
        {
            var actor = actors[index] = this.AddPart(new StoryActor()).Hidden();
            actor.Dress(index == 0 ? PlayerInfo.Instance.avatar.GetAvatarInfo() : NPCDataTable.GetNpcAvatarInfo(index));
        }
    }

    public StoryActor? Find(int index) => actors.GetValueOrDefault(index);

    /// <summary>
    /// Has a character do what a line asks for. If their side is full, the one who stands behind leaves. It always ends, even if there is
    /// no such character.
    /// </summary>
    public IEnumerator<Wait> Set(EStoryState state, int index, string? motion, string? emoticon, string? face)
    {
        foreach (var (who, other) in actors)
        {
            other.ShowEmotion(null);
            if (who != index) other.Listen();
        }
        if (actors.GetValueOrDefault(index) is not { } actor || state == EStoryState.NOTHING) yield break;
        if (state == EStoryState.EXIT)
        {
            if (actor.IsOnStage) yield return Wait.For(Leave(actor));
            yield break;
        }
        if (!actor.IsOnStage && PlacesOf(state) is { Length: > 0 } places)
        {
            if (places.All(IsTaken)) yield return Wait.For(Leave(places.Select(At).MinBy(static standing => standing!.Object.SiblingIndex)!));
            var place = places.First(free => !IsTaken(free));
            Partner(place)?.MakeRoom(isBehind: true);
            actor.Object.SiblingIndex = int.MaxValue;
            // The face comes first, or whoever is angry would enter with a smile.
            actor.Look(face);
            yield return Wait.For(actor.Enter(place));
        }
        if (actor.IsOnStage) actor.Act(motion, emoticon, face, Partner(actor.Place)?.Object.SiblingIndex < actor.Object.SiblingIndex);
    }

    public void AvatarAllExit()
    {
        foreach (var actor in actors.Values.Where(static actor => actor.IsOnStage)) actor.Start(actor.Exit());
    }

    private IEnumerator<Wait> Leave(StoryActor actor)
    {
        Partner(actor.Place)?.MakeRoom(isBehind: false);
        return actor.Exit();
    }

    private static EStoryDirection[] PlacesOf(EStoryState side) => side switch
    {
        EStoryState.LEFT => [EStoryDirection.LEFT_A, EStoryDirection.LEFT_B],
        EStoryState.RIGHT => [EStoryDirection.RIGHT_A, EStoryDirection.RIGHT_B],
        _ => [],
    };

    private bool IsTaken(EStoryDirection place) => At(place) != null;

    private StoryActor? At(EStoryDirection place) => actors.Values.FirstOrDefault(actor => actor.Place == place);

    /// <summary>The other character on the same side: the places of a side differ in the last bit.</summary>
    private StoryActor? Partner(EStoryDirection place) => At((EStoryDirection)((int)place ^ 1));
}
