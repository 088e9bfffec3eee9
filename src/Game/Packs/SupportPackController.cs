using GameLib.Avatar;

namespace GameLib.Packs;

/// <summary>The avatar's animations beside a pack.</summary>
public sealed class SupportPackController() : MainController("ac_SupportPackNPCAvatar");
