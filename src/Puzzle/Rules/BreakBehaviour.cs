namespace GameLib.Puzzle;

/// <summary>Breaks with a sound and the look's effect, and holds the cell a little longer.</summary>
public abstract class BreakBehaviour(ESOUND_EFFECT sound) : BlockBehaviour
{
    public override IEnumerator<Wait> BlockAction()
    {
        block_.Shatter(sound);
        yield return BaseBlock.Occupy();
    }

    public override void DamageAction() => block_.ShowDamage(sound);
}
