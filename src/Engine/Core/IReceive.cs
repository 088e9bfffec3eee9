namespace GameLib.Engine;

/// <summary>Receives one kind of message that is sent to the component's object.</summary>
public interface IReceive<in TMessage>
{
    void Receive(TMessage message);
}
