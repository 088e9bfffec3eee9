/*
 * Adds only a type to BaseBlock; concrete subclasses must still implement Layer.
 */
namespace GameLib;

public abstract class MainBlock : BaseBlock;
