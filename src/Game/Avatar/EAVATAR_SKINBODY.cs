namespace GameLib;

public enum EAVATAR_SKINBODY { HEAD, HIP, LEG, TRUNK, ARM }
