using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Reflection.Emit;

namespace Hourgate.Game;

/// <summary>What there is to know of all messages of one class.</summary>
public abstract class MessageKind
{
    static readonly ConcurrentDictionary<Type, MessageKind> known = new();
    static readonly Lazy<FrozenDictionary<ushort, MessageKind>> all = new(() =>
        typeof(XProtocol).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(XProtocol)))
            .Select(Of).ToFrozenDictionary(kind => kind.Make().ProtocolID));

    Action<XProtocol, MDPacket>? sync;

    protected MessageKind(Type type) => (Type, Name) = (type, type.Name.ToUpperInvariant());

    public Type Type { get; }
    public string Name { get; }

    /// <summary>The kind with an opcode; none if there is no such message.</summary>
    public static MessageKind? Find(ushort opcode) => all.Value.GetValueOrDefault(opcode);

    public static IEnumerable<MessageKind> All => all.Value.Values;

    public static MessageKind Of(XProtocol message) => Of(message.GetType());

    static MessageKind Of(Type type) =>
        known.GetOrAdd(type, static type => (MessageKind)Activator.CreateInstance(typeof(MessageKind<>).MakeGenericType(type))!);

    public abstract XProtocol Make();

    /// <summary>Tells those who listen to this kind of message.</summary>
    public abstract void Raise(NetworkEvent hub, XProtocol message);

    /// <summary>Writes the fields into a frame, or fills them from it.</summary>
    public void Sync(XProtocol message, MDPacket packet) => (sync ??= Compile())(message, packet);

    // PERF: walking the fields by reflection takes 20 times as long. Only messages that are used are compiled.
    Action<XProtocol, MDPacket> Compile()
    {
        var method = new DynamicMethod($"Sync {Name}", null, [typeof(XProtocol), typeof(MDPacket)], typeof(MessageKind).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        foreach (var field in Declared.Fields(Type))
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldarg_0);
            // Arrays have their length from the class and stay; all else is filled in its place.
            code.Emit(field.FieldType.IsArray ? OpCodes.Ldfld : OpCodes.Ldflda, field);
            code.Emit(OpCodes.Call, MDPacket.SyncOf(field.FieldType));
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<XProtocol, MDPacket>>();
    }
}

sealed class MessageKind<T>() : MessageKind(typeof(T)) where T : XProtocol, new()
{
    public override XProtocol Make() => new T();
    public override void Raise(NetworkEvent hub, XProtocol message) => hub.Call((T)message);
}
