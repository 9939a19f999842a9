#include "house/model/RoomFinder.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "geometry/Plane.h"

namespace house {

namespace {

using Neighbours = std::vector<std::vector<int>>;

// Takes away every wall that leads to a dead end.
void PruneDeadEnds(Neighbours& graph) {
    std::vector<int> ends;
    for (int i = 0; i < int(graph.size()); ++i) {
        if (graph[i].size() == 1) ends.push_back(i);
    }
    while (!ends.empty()) {
        const int end = ends.back();
        ends.pop_back();
        if (graph[end].empty()) continue;  // the other end of a lone wall
        const int next = graph[end][0];
        graph[end].clear();
        std::erase(graph[next], end);
        if (graph[next].size() == 1) ends.push_back(next);
    }
}

}  // namespace

std::optional<std::vector<std::vector<int>>> FindRooms(const std::vector<QVector2D>& corners,
                                                       const std::vector<std::pair<int, int>>& walls) {
    Neighbours graph(corners.size());
    for (auto [a, b] : walls) {
        if (a == b || std::count(graph[a].begin(), graph[a].end(), b)) continue;
        graph[a].push_back(b);
        graph[b].push_back(a);
    }
    PruneDeadEnds(graph);
    if (std::all_of(graph.begin(), graph.end(), [](const auto& n) { return n.empty(); })) return std::nullopt;

    // Sorts the neighbours of every corner counter-clockwise. A walk that always leaves a corner by the wall before the
    // one on which it came keeps one room on its left, and comes back to its start whatever the plan looks like.
    for (size_t i = 0; i < graph.size(); ++i) {
        const auto angle = [&](int n) {
            return std::atan2(corners[n].y() - corners[i].y(), corners[n].x() - corners[i].x());
        };
        std::sort(graph[i].begin(), graph[i].end(),
                  [&](int a, int b) { return std::pair(angle(a), a) < std::pair(angle(b), b); });
    }
    std::set<std::pair<int, int>> walked;
    std::vector<std::vector<int>> rooms;
    const auto add = [&](std::vector<int> room) {
        std::vector<QVector2D> outline;
        for (int corner : room) outline.push_back(corners[corner]);
        // A clockwise outline is the outside of walls, not a room.
        if (geometry::SignedArea(outline) > 1e-4) rooms.push_back(std::move(room));
    };
    for (int start = 0; start < int(graph.size()); ++start) {
        for (int first : graph[start]) {
            std::vector<int> way;
            for (int from = start, to = first; walked.emplace(from, to).second;) {
                // The walk is back at a corner: in between it has gone round something that stands in the room and is
                // tied to it there.
                if (const auto before = std::find(way.begin(), way.end(), from); before != way.end()) {
                    add({before, way.end()});
                    way.erase(before, way.end());
                }
                way.push_back(from);
                const std::vector<int>& ring = graph[to];
                const size_t back = std::find(ring.begin(), ring.end(), from) - ring.begin();
                from = std::exchange(to, ring[(back + ring.size() - 1) % ring.size()]);
            }
            add(std::move(way));
        }
    }
    std::stable_sort(rooms.begin(), rooms.end(), [](const auto& a, const auto& b) { return a.size() < b.size(); });
    return rooms;
}

}  // namespace house
