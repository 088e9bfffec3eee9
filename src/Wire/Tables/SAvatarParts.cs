namespace GameLib.Wire;

/// <summary>A part that an avatar can wear. One without a number stands for none.</summary>
public struct SAvatarParts
{
    public int partsID;

    /// <summary>The letter of the place where it is worn; null for none.</summary>
    public string? parts;

    public string icon { readonly get => field ?? ""; set; }

    /// <summary>"m", "f", or "p" for both.</summary>
    public string gender { readonly get => field ?? ""; set; }

    /// <summary>0 to 3, from everyday wear to the finest.</summary>
    public int dGrade;

    /// <summary>Its model inside the bundle.</summary>
    public string partsName { readonly get => field ?? ""; set; }

    /// <summary>
    /// 1 for parts that are listed, sold and drawn from packs; 2 and 3 for others, such as the clothes that avatars start with. Collections
    /// leave out 3.
    /// </summary>
    public int dpType;

    /// <summary>The price in rubies and in vouchers; 0 when it is not sold for them.</summary>
    public int price_ruby, price_ticket;

    /// <summary>Above 0: the part covers this third of the arms, counted from the shoulder, whose skin is then not drawn.</summary>
    public int Wirst_1_show, Wirst_2_show, Wirst_3_show;

    /// <summary>Above 0: the part covers this piece of the body, a quarter of the legs or the hips, whose skin is then not drawn.</summary>
    public int Leg_1_show, Leg_2_show, Leg_3_show, Leg_4_show;

    /// <inheritdoc cref="Leg_1_show"/>
    public int Hip_show;

    /// <summary>2 for things held in the right hand.</summary>
    public int acc_direction;

    /// <summary>How much shoes lift the avatar, in thousandths.</summary>
    public float Shoes_high;

    /// <summary>The kind of feet that the shoes need: 0 flat, 1 on heels.</summary>
    public int Shoes_high_level;

    /// <summary>The letters of the places that a set covers.</summary>
    public string set_parts { readonly get => field ?? ""; set; }

    /// <summary>The camera's place for a close-up.</summary>
    public float cameraPosY, cameraPosZ;

    /// <summary>The numbers of the ways to get it, with commas.</summary>
    public string obtainArea { readonly get => field ?? ""; set; }

    /// <summary>The bundle it lies in.</summary>
    public string assetID { readonly get => field ?? ""; set; }

    public readonly bool isWirst_1_show => Wirst_1_show > 0;
    public readonly bool isWirst_2_show => Wirst_2_show > 0;
    public readonly bool isWirst_3_show => Wirst_3_show > 0;
    public readonly bool isLeg_1_show => Leg_1_show > 0;
    public readonly bool isLeg_2_show => Leg_2_show > 0;
    public readonly bool isLeg_3_show => Leg_3_show > 0;
    public readonly bool isLeg_4_show => Leg_4_show > 0;
    public readonly bool isHip_show => Hip_show > 0;

    // The slots that a set covers.
    public readonly bool isFace => set_parts.Contains('f');
    public readonly bool isHair => set_parts.Contains('h');
    public readonly bool isJacket => set_parts.Contains('j');
    public readonly bool isPants => set_parts.Contains('p');
    public readonly bool isShoes => set_parts.Contains('s');
    public readonly bool isGlove => set_parts.Contains('g');

    /// <summary>Whether there is no way to get it again.</summary>
    public readonly bool isOnceOnly => price_ruby == 0;

    public readonly bool isMale => !isForFemaleOnly;

    public readonly bool isFemale => !isForMaleOnly;

    public readonly bool isForMaleOnly => gender.StartsWith('m');
    public readonly bool isForFemaleOnly => gender.StartsWith('f');
    public readonly bool isForUnisex => gender.StartsWith('p');

    public readonly string[] Parts_FromSet => set_parts.Split(',');
}
