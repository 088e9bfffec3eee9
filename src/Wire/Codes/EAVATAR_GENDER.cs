namespace GameLib;

public enum EAVATAR_GENDER { MALE, FEMALE, NEUTER }
