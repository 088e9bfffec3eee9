/*
 * Emits, moves and draws the particles of one recipe, kept in a reused array. Play resets the
 * state and seeds the random numbers; Update first moves what is in flight, then emits. Burst-like
 * kinds come all at once through Begin and EmitAll, while Tail and Loop flow at a steady rate from
 * Update. Draw turns each particle into a tinted quad. Tail particles are stored in world space,
 * the others in the object's space.
 */
using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Many small pictures that a recipe sets in motion. They play whenever the object is shown. With the same steps they fly
/// the same way.
/// </summary>
public sealed class Particles(ParticleRecipe recipe, Picture? picture) : Drawn, IUpdated, IPlayable
{
    private const float StreakSeconds = 0.2f;
    private const int PiecesAcross = 2;

    /// <summary>
    /// Only the first count entries are alive; the rest is room for reuse.
    /// </summary>
    private Particle[] particles = [];
    private int count;
    private int plays;
    /// <summary>
    /// The fraction of a particle carried over to the next frame by the flowing kinds.
    /// </summary>
    private float owed;
    /// <summary>
    /// Negative while the delay runs. Kinds that come all at once set it back to 0 with each new
    /// round.
    /// </summary>
    private float elapsed;
    private Chance chance;
    private Vector3? lastPlace;

    public ParticleRecipe Recipe { get; } = recipe;

    public Picture? Picture { get; set; } = picture;

    public bool PlaysOnShow { get; init; } = true;

    /// <summary>Whether they also fly while the game's time stands still.</summary>
    public bool IsRealTime { get; set; }

    /// <summary>False once the last particle is gone.</summary>
    public bool IsPlaying => IsEmitting || count > 0;

    /// <summary>Whether new ones are still coming.</summary>
    public bool IsEmitting { get; private set; }

    public int Count => count;

    /// <summary>Whether they begin on a circle and point away from its middle.</summary>
    private bool IsOutward => Recipe.Kind is ParticleKind.Beam or ParticleKind.Ring;

    private bool IsLeftBehind => Recipe.Kind == ParticleKind.Tail;

    /// <summary>Starts from the beginning.</summary>
    public void Play()
    {
        // Counting the plays gives each replay another seed, while the same object and play number
        // repeat the same flight.
        chance = new Chance(Object.Id * 7919 + plays++);
        count = 0;
        owed = 0;
        elapsed = -Recipe.Delay;
        IsEmitting = true;
        lastPlace = null;
        // Without a delay elapsed never is negative, so Update would not call Begin; a burst would
        // be missed.
        if (Recipe.Delay <= 0) Begin();
    }

    /// <summary>Stops emitting. Particles in flight live out their time unless <paramref name="vanish"/> is set.</summary>
    public void Stop(bool vanish = false)
    {
        IsEmitting = false;
        if (vanish) count = 0;
    }

    public void Update()
    {
        if (!IsPlaying) return;
        var seconds = IsRealTime ? World.Clock.RealDelta : World.Clock.Delta;
        // Moving comes before emitting, so new particles aren't aged in the frame in which they
        // appear.
        Move(seconds);
        if (!IsEmitting) return;
        // Taken before time is added, so that the end of the delay is noticed just once.
        var isWaiting = elapsed < 0;
        elapsed += seconds;
        if (elapsed < 0) return;
        if (isWaiting)
        {
            Begin();
        }
        else if (Recipe.IsFlowing)
        {
            // Count particles per Life keeps about Count in flight: 12 with a life of 0.6 make 20
            // a second, or one every third frame at 60 frames a second.
            owed += seconds * Recipe.Count / MathF.Max(0.01f, Recipe.Life);
            var due = (int)owed;
            owed -= due;
            // With four due, the offsets are 3/4, 1/2, 1/4 and 0 of the way back. In the first
            // flowing frame there is no last place, so the offset is zero.
            var place = Object.Position;
            // Spreads the particles along the way since the last frame, so that a fast object leaves an even trail.
            for (var i = 1; i <= due; i++) Emit(0, 1, ((lastPlace ?? place) - place) * (1 - (float)i / due));
            lastPlace = place;
            // A Loop that doesn't repeat emits for one Life; a Tail goes on until Stop.
            if (!Recipe.IsLooping && Recipe.Kind == ParticleKind.Loop && elapsed >= Recipe.Life) IsEmitting = false;
        }
        else if (elapsed >= Recipe.Life)
        {
            // Only looping recipes get here, because Begin ends emission for the others.
            elapsed = 0;
            EmitAll();
        }
    }

    public override void Draw(DrawList list)
    {
        if (Picture == null || count == 0) return;
        list.AddLight(Recipe.IsAdditive);
        var tint = list.Tint;
        // Tail positions are in the world already, and the object's transform would move them
        // twice.
        if (IsLeftBehind) list.Place = Matrix4x4.Identity;
        Span<Vector2> corners = stackalloc Vector2[4];
        Span<Vector2> shares = stackalloc Vector2[4];
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            // Stays below 1, because Move drops particles that have reached their life.
            var age = particle.Age / particle.Life;
            // With a Rush of 1, half a life gives 1 - 0.5 * 0.5, so 0.75 of the way to the end
            // size.
            var half = float.Lerp(Recipe.Size, Recipe.EndSize, 1 - MathF.Pow(1 - age, 1 + Recipe.Rush)) / 2;
            var (sin, cos) = MathF.SinCos(particle.Angle);
            var along = new Vector2(cos, sin) * half;
            var across = new Vector2(-sin, cos) * half;
            // Half the streak goes to each side, so the quad stays centred on the particle.
            if (Recipe.Kind == ParticleKind.Beam) along += particle.Velocity * StreakSeconds / 2;
            (corners[0], corners[1]) = (particle.Position - along - across, particle.Position - along + across);
            (corners[2], corners[3]) = (particle.Position + along + across, particle.Position + along - across);
            var piece = particle.Piece;
            (shares[0], shares[1]) = (piece.Min, new Vector2(piece.X, piece.Top));
            (shares[2], shares[3]) = (piece.Max, new Vector2(piece.Right, piece.Y));
            // With a Hold of 0.5 the colour is halfway at an age of 0.75. The tiny addend prevents
            // a division by zero when Hold is 1.
            list.Tint = tint * Vector4.Lerp(Recipe.Colour, Recipe.EndColour, MathF.Max(0, age - Recipe.Hold) / (1 - Recipe.Hold + 1e-6f));
            list.DrawCorners(Picture, corners, shares);
        }
    }

    protected override void OnShow()
    {
        if (PlaysOnShow) Play();
    }

    protected override void OnHide() => Stop(true);

    private void Move(float seconds)
    {
        // Survivors close up in place and in order; kept never passes i, so no unread particle is
        // overwritten.
        var kept = 0;
        // The power makes drag independent of the frame rate: 0.5 leaves half the speed after one
        // second and a quarter after two.
        var slower = MathF.Pow(1 - Math.Clamp(Recipe.Drag, 0, 1), seconds);
        for (var i = 0; i < count; i++)
        {
            var particle = particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life) continue;
            particle.Velocity = particle.Velocity * slower - new Vector2(0, Recipe.Gravity * seconds);
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Turn * seconds;
            particles[kept++] = particle;
        }
        count = kept;
    }

    private void Begin()
    {
        // Flowing kinds leave IsEmitting set, and Update feeds them from then on.
        if (Recipe.IsFlowing) return;
        EmitAll();
        IsEmitting = Recipe.IsLooping;
    }

    private void EmitAll()
    {
        for (var i = 0; i < Recipe.Count; i++) Emit(i, Recipe.Count);
    }

    /// <param name="back">From the object to where it was when the particle was due.</param>
    private void Emit(int index, int of, Vector3 back = default)
    {
        // Room for one full round at first, then doubled when particles overlap.
        if (count == particles.Length) Array.Resize(ref particles, Math.Max(Recipe.Count, count * 2));
        var isEven = Recipe.Kind == ParticleKind.Ring;
        // Four in a Ring with the default angles fly at -90, 0, 90 and 180 degrees. The share
        // never reaches 1, so a full circle doesn't repeat its first direction.
        var share = isEven ? (float)index / of : chance.Next();
        var angle = (Recipe.Direction + (share - 0.5f) * Recipe.Spread) * MathF.PI / 180;
        var direction = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        // Ring particles share one speed, which keeps the circle round. Each call of chance shifts
        // the numbers after it, so reordering them changes how every effect flies.
        var speed = isEven ? Recipe.Speed : Recipe.Speed * (1 - Recipe.Variety * chance.Next());
        var position = direction * (IsOutward ? Recipe.Radius : Recipe.Radius * chance.Next());
        if (IsLeftBehind)
        {
            // The way back is in world space, so it is added after the transform.
            var place = Vector3.Transform(new Vector3(position, 0), Object.ToWorld) + back;
            position = new Vector2(place.X, place.Y);
        }
        var piece = Rect.Unit;
        if (Recipe.Kind == ParticleKind.Shards)
        {
            // Next stays below 1, so each index is 0 or 1 and the cell is one of four quarters.
            var cell = new Vector2((int)(chance.Next() * PiecesAcross), (int)(chance.Next() * PiecesAcross));
            piece = new Rect(cell / PiecesAcross, Vector2.One / PiecesAcross);
        }
        // A life of 0.6 with a Variety of 0.4 gives 0.36 to 0.6 seconds. The lower limit matters
        // because Draw divides by it.
        particles[count++] = new Particle(
            position, direction * speed, 0, MathF.Max(0.01f, Recipe.Life * (1 - Recipe.Variety * chance.Next())),
            AngleAtStart(angle), chance.Between(-1, 1) * Recipe.Turn * MathF.PI / 180, piece);
    }

    /// <summary>
    /// Outward kinds point along their flight; others start upright, or at a random angle if they
    /// turn.
    /// </summary>
    private float AngleAtStart(float direction) =>
        IsOutward ? direction : Recipe.Turn == 0 ? 0 : chance.Next() * MathF.Tau;
}
