using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>The nodes that clips move, found by name at or below one object, and the pose that is being mixed for them.</summary>
internal sealed class Rig(SceneObject root)
{
    private const int Missing = -1;

    /// <summary>Where in <see cref="slotsOfTracks"/> each clip's tracks begin.</summary>
    private readonly List<(Clip Clip, int First)> firstTracks = [];

    private readonly List<int> slotsOfTracks = [];
    private readonly List<Slot> slots = [];

    /// <summary>Makes room for all these clips, so that the first play of each allocates nothing.</summary>
    public void Reserve(ReadOnlySpan<ClipSet> sets)
    {
        var (clips, tracks, channels) = (0, 0, 0);
        foreach (var set in sets)
        {
            (clips, tracks, channels) = (clips + set.All.Count, tracks + set.TrackCount, channels + set.ChannelCount);
        }
        firstTracks.Capacity = Math.Max(clips, firstTracks.Count);
        slotsOfTracks.Capacity = Math.Max(tracks, slotsOfTracks.Count);
        slots.Capacity = Math.Max(channels, slots.Count);
    }

    /// <summary>Lets go of the nodes, leaving them as they were found.</summary>
    public void Clear()
    {
        foreach (var slot in slots.Where(slot => slot.WasWritten && slot.Node.Exists))
        {
            Write(slot.Node, slot.Channel, slot.Rest);
        }
        firstTracks.Clear();
        slotsOfTracks.Clear();
        slots.Clear();
    }

    /// <summary>Starts a pose from rest.</summary>
    public void Begin()
    {
        foreach (ref var slot in CollectionsMarshal.AsSpan(slots))
        {
            (slot.Value, slot.Below, slot.IsPosed) = (slot.Rest, slot.Rest, false);
        }
    }

    /// <summary>Makes the pose so far the ground that the next clips are laid over.</summary>
    public void NextLayer()
    {
        foreach (ref var slot in CollectionsMarshal.AsSpan(slots))
        {
            slot.Below = slot.Value;
        }
    }

    /// <summary>Moves the pose towards the clip by the weight; what the clip doesn't move goes towards the layer below.</summary>
    /// <param name="adds">Adds the clip's departure from its first frame to the layer below, instead of replacing that.</param>
    public void Mix(Clip? clip, float time, float weight, bool adds = false)
    {
        var places = clip is null ? [] : SlotsOf(clip);
        var all = CollectionsMarshal.AsSpan(slots);
        foreach (ref var slot in all)
        {
            slot.Target = slot.Below;
        }
        for (var i = 0; i < places.Length; i++)
        {
            if (places[i] != Missing)
            {
                ref var slot = ref all[places[i]];
                var track = clip!.Tracks[i];
                slot.Target = adds ? Added(slot, track.Sample(0), track.Sample(time)) : track.Sample(time);
                slot.IsPosed = true;
            }
        }
        foreach (ref var slot in all)
        {
            slot.Value = weight >= 1 ? slot.Target : Track.Blend(slot.Channel, slot.Value, slot.Target, weight);
        }
    }

    /// <param name="restoresRest">Whether what the last pose moved and this one doesn't goes back to rest, or stays.</param>
    public void Apply(bool restoresRest)
    {
        foreach (ref var slot in CollectionsMarshal.AsSpan(slots))
        {
            if (slot.IsPosed || (restoresRest && slot.WasWritten))
            {
                Write(slot.Node, slot.Channel, slot.Value);
                slot.WasWritten = slot.IsPosed;
            }
        }
    }

    private static Vector4 Added(in Slot slot, Vector4 first, Vector4 now) => slot.Channel == Channel.Rotation
        ? (slot.Below.AsQuaternion() * Quaternion.Conjugate(first.AsQuaternion()) * now.AsQuaternion()).AsVector4()
        : slot.Below + now - first;

    private static Vector4 Read(SceneObject node, Channel channel) => channel switch
    {
        Channel.Position => node.LocalPosition.AsVector4(),
        Channel.Rotation => node.LocalRotation.AsVector4(),
        _ => node.LocalScale.AsVector4(),
    };

    private static void Write(SceneObject node, Channel channel, Vector4 value)
    {
        switch (channel)
        {
            case Channel.Position:
                node.LocalPosition = value.AsVector3();
                break;
            case Channel.Rotation:
                node.LocalRotation = value.AsQuaternion();
                break;
            default:
                node.LocalScale = value.AsVector3();
                break;
        }
    }

    private ReadOnlySpan<int> SlotsOf(Clip clip)
    {
        var first = FirstTrackOf(clip);
        if (first == Missing)
        {
            first = slotsOfTracks.Count;
            firstTracks.Add((clip, first));
            foreach (var track in clip.Tracks)
            {
                slotsOfTracks.Add(SlotOf(track));
            }
        }
        return CollectionsMarshal.AsSpan(slotsOfTracks).Slice(first, clip.Tracks.Length);
    }

    private int FirstTrackOf(Clip clip)
    {
        foreach (var (known, first) in firstTracks)
        {
            if (known == clip)
            {
                return first;
            }
        }
        return Missing;
    }

    private int SlotOf(Track track)
    {
        if ((track.Node == "" ? root : root.Child(track.Node) ?? root.Descendant(track.Node)) is not { } node)
        {
            return Missing;
        }
        for (var i = 0; i < slots.Count; i++)
        {
            if (slots[i].Node == node && slots[i].Channel == track.Channel)
            {
                return i;
            }
        }
        var rest = Read(node, track.Channel);
        slots.Add(new Slot { Node = node, Channel = track.Channel, Rest = rest, Below = rest, Value = rest });
        return slots.Count - 1;
    }

    private struct Slot
    {
        public SceneObject Node;
        public Channel Channel;
        public Vector4 Rest, Below, Target, Value;
        public bool IsPosed, WasWritten;
    }
}
