namespace GameLib.Wire;

/// <summary>A request that is answered with a <typeparamref name="TAck"/>.</summary>
public abstract record FReq<TAck> : FReq where TAck : FAck;
