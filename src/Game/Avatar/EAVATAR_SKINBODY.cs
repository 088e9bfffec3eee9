namespace GameLib;

/// <summary>The pieces of the bare body.</summary>
public enum EAVATAR_SKINBODY { HEAD, HIP, LEG, TRUNK, ARM }
